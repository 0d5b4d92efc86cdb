import * as v from 'valibot';
import type { Account } from '../accounts/account.ts';
import { localTime } from '../local-time.ts';
import { operatorCard } from '../reference/season-tickets/season-tickets.ts';
import type { Books } from '../sale/books.ts';
import { refusedSale } from '../sale/refusals.ts';
import { type Ticket, ticketSources } from '../sale/ticket.ts';

const wholeNumber = v.pipe(v.number(), v.integer(), v.minValue(0));
const day = v.pipe(v.string(), v.isoDate());

const remove = 1;
const documentTypes = { ticket: 1, card: 5 };

/** The app tells all that it knows of the document. */
export const transportDocumentChange = v.object({
  operacja: v.literal(remove),
  typDokumentu: v.picklist(Object.values(documentTypes)),
  seriaDokumentu: v.pipe(v.string(), v.nonEmpty()),
  numerDokumentu: v.pipe(v.string(), v.digits(), v.transform(Number)),
  dataSprzedazy: v.nullable(localTime),
  obowiazujeOd: v.nullable(day),
  obowiazujeDo: v.nullable(day),
  numerOferty: wholeNumber,
  klasa: v.picklist([1, 2]),
  liczbaN: wholeNumber,
  liczbaU: wholeNumber,
  kodZnizki: wholeNumber,
  stacjaOdjazdu: wholeNumber,
  stacjaPrzyjazdu: wholeNumber,
  odleglosc: wholeNumber,
  podrozny: v.string(),
});

/** Takes a ticket of a ticket office out of the traveller's account. */
export function changeTransportDocument(
  books: Books,
  { typDokumentu, seriaDokumentu, numerDokumentu }: v.InferOutput<typeof transportDocumentChange>,
  { id }: Account,
) {
  const found = books.findTicket(seriaDokumentu, numerDokumentu);
  if (found?.owner !== id || documentType(found.ticket) !== typDokumentu) return refusedSale('unknownTicket');
  books.leaveAccount(found.ticket.transakcjaNr);
  return { bledy: [] };
}

function documentType({ biletZrodloKod, ofertaKod }: Ticket): number | undefined {
  if (biletZrodloKod !== ticketSources.ticketOffice) return undefined;
  return ofertaKod === operatorCard.code ? documentTypes.card : documentTypes.ticket;
}
