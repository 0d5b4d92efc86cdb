/*
 * Fetches the PDF of one ticket, names the file, finds a subject and a text, and passes all of it
 * to the platform's sharing. The words come from the first way of the ticket, or from its offer
 * where a station or the date is missing.
 */
import { t } from '#core/texts/translations';
import { formatShortDayDate } from '#core/time/date-texts';
import { shareFiles } from '#platform/files';
import { ticketNumberOf } from '#records/tickets/invoice-document';
import type { Ticket } from '#records/tickets/ticket';
import { stationDirectory } from '#store/station-directory';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { knownRows } from '#store/use-rows';
import { offerNameOf } from '#tickets/texts/offer-name';
import { textAbout } from '#tickets/texts/text-about';
import { fetchTicketPdf } from '#tickets/ticket-pdf';
import { waysOf } from '#tickets/ticket-ways';

/** Hands the document of a ticket to another app, with words for whoever gets it. */
export async function shareTicket(ticket: Ticket): Promise<void> {
  const pdf = await fetchTicketPdf([ticket]);
  // The key goes through textAbout, so the name of the file can suit the kind of ticket: the tests
  // expect "Ticket" for most and "Reservation" for a seat bought to a season ticket.
  const name = `${t(textAbout([ticket], 'shareFilename'), { number: ticketNumberOf(ticket) })}.pdf`;
  const { subject, text } = await textsFor(ticket);
  await shareFiles([new File([pdf], name, { type: 'application/pdf' })], subject, text);
}

/** Tells where and when the journey leads. A season ticket may have neither, and is called by its offer. */
async function textsFor(ticket: Ticket): Promise<{ subject: string; text: string }> {
  const { find } = await stationDirectory();
  // Only the first way counts, so a ticket there and back is described by the way there. Within
  // it, the start is taken from the first section and the destination from the last, which skips
  // the stations where one changes trains.
  const [there] = waysOf(ticket);
  const [first, last] = [there?.[0], there?.at(-1)];
  const stationFrom = first && find(first.stationFromCode)?.name;
  const stationTo = last && find(last.stationToCode)?.name;
  // One missing piece is enough to give up the journey, also a station code that the directory
  // does not know. A ticket with no sections thus has "Monthly, both ways" as both its subject and
  // its text.
  if (!stationFrom || !stationTo || !first.dateStart) {
    const name = offerNameOf(ticket, await knownRows(seasonOffers));
    return { subject: name, text: name };
  }
  return {
    subject: t(textAbout([ticket], 'shareSubject'), { number: ticketNumberOf(ticket), stationTo }),
    text: t(textAbout([ticket], 'shareText'), {
      stationFrom,
      stationTo,
      date: formatShortDayDate(first.dateStart),
    }),
  };
}
