import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import { currentLanguage, t } from '#core/texts/translations';
import { formatApiDay } from '#core/time/warsaw-time';
import { offerCodesAbroad } from '#records/offers/offer-codes';
import { fileBytes } from '#records/services/file-bytes';
import { foldText } from '#records/stations/fold-text';
import type { Ticket } from '#records/tickets/ticket';
import { mainTicketsOrReservations } from '#records/tickets/ticket-group';
import { stationDirectory } from '#store/station-directory';
import { startDate } from './ticket-rules';

const ticketPdf = v.object({ obrazPDF: fileBytes });

async function fetchBytes({ ticketSeries, ticketNo }: Ticket): Promise<Uint8Array<ArrayBuffer>> {
  const request = { biletSeria: ticketSeries, biletNr: ticketNo, biletJezyk: currentLanguage() };
  return (await postSale({ metoda: 'pobierzBiletPDF', ...request }, ticketPdf)).obrazPDF;
}

/** The document of a purchase, or of one of its tickets, in the app's language, under the name that it is saved by. */
export async function fetchTicketPdf(tickets: readonly Ticket[]): Promise<File> {
  const main = mainTicketsOrReservations({ tickets });
  // A dog or a bicycle can have a document of its own.
  const named = main.length > 0 ? main : tickets;
  const [ticket] = named;
  if (!ticket) throw new Error('There is no ticket to print');
  const [pdf, name] = await Promise.all([fetchBytes(ticket), fileName(ticket, named)]);
  return new File([pdf], name, { type: 'application/pdf' });
}

async function fileName(ticket: Ticket, tickets: readonly Ticket[]): Promise<string> {
  const date = startDate(ticket) ?? ticket.validFrom;
  if (!date) throw new Error('The ticket has no date');
  const stations = (await routeNames(ticket, tickets)).map(plainName).join('-');
  const name = t('downloadFilename', { stations, date: formatApiDay(date) });
  return `${name} ${ticket.ticketSeries}${ticket.ticketNo}.pdf`;
}

/** Where the journey begins and ends or, where it leads there and back, all stations between its trains. */
async function routeNames(ticket: Ticket, tickets: readonly Ticket[]): Promise<readonly string[]> {
  const { find } = await stationDirectory();
  const codes = tickets
    .flatMap(({ sections }) => sections)
    .flatMap(({ stationFromCode, stationToCode }, place) =>
      place === 0 ? [stationFromCode, stationToCode] : [stationToCode],
    );
  const names = codes.flatMap((code) => find(code)?.name ?? []);
  const [first, last] = [names[0], names.at(-1)];
  if (!first || !last) return [ticket.offerName];
  const isBothWays = ticket.variant === 'international' && ticket.offerCode === offerCodesAbroad.bothWays;
  return isBothWays || first === last ? names : [first, last];
}

/** As it can stand in the name of a file: "Kraków Gł. / Main" is "Krakow Gl". */
function plainName(name: string): string {
  const [first = ''] = foldText(name).split('/');
  return first.trim().replaceAll('.', '');
}
