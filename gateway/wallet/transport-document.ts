/*
 * Finds tickets that ticket offices have sold and moves them between accounts. A search describes
 * the matching documents to the app, which sends such a description back when the traveller saves
 * or removes one. Both steps rest on the same rule for what counts as an office document and of
 * which type. Moving a ticket changes its owner in the books and nothing else, so a removed one
 * can be found and saved again.
 */
import * as v from 'valibot';
import type { Account } from '../accounts/account.ts';
import { localTime } from '../local-time.ts';
import { operatorCard } from '../reference/season-tickets/season-tickets.ts';
import { type Books, nobody } from '../sale/books.ts';
import { refusedSale } from '../sale/refusals.ts';
import { type Ticket, ticketSources } from '../sale/ticket.ts';

const wholeNumber = v.pipe(v.number(), v.integer(), v.minValue(0));
const day = v.pipe(v.string(), v.isoDate());

const operations = { save: 0, remove: 1 };
/**
 * The literal types let the variant below tell its two forms apart, and the search narrow the
 * question.
 */
const documentTypes = { ticket: 1, card: 5 } as const;

/** All that the traveller reads off a ticket, or the code of a card. */
export const transportDocumentQuestion = v.variant('typDokumentu', [
  v.object({
    typDokumentu: v.literal(documentTypes.ticket),
    seriaDokumentu: v.pipe(v.string(), v.nonEmpty()),
    numerDokumentu: v.pipe(v.string(), v.digits()),
    dataSprzedazy: day,
  }),
  v.object({
    typDokumentu: v.literal(documentTypes.card),
    kodDokumentu: v.pipe(v.string(), v.nonEmpty()),
  }),
]);

type Question = v.InferOutput<typeof transportDocumentQuestion>;

/** What ticket offices have sold by these numbers, whoever has it in their account. */
export function findTransportDocuments(books: Books, question: Question) {
  // Goes through the tickets of all owners. Two with the same series and number are both returned,
  // and no match gives an empty list, not a refusal.
  const found = [...books.tickets.values()].filter(({ ticket }) => {
    const { biletSeria: series, biletNr: number, sprzedazData: soldAt } = ticket;
    // Tickets from elsewhere have no document type, so they drop out here.
    if (documentType(ticket) !== question.typDokumentu) return false;
    // Series and number are joined without a gap: KK and 42910835 match the code KK42910835.
    if (question.typDokumentu === documentTypes.card) return question.kodDokumentu === `${series}${number}`;
    // Compared as numbers, so leading zeros that were typed in don't matter.
    const isNamed = series === question.seriaDokumentu && number === Number(question.numerDokumentu);
    // The question has a day, while the ticket also has the time of sale; the beginning has to
    // agree.
    return isNamed && soldAt.startsWith(question.dataSprzedazy);
  });
  return { bledy: [], dokumentyPrzewozowe: found.map(({ ticket }) => documentAnswer(ticket)) };
}

/** They are all sold at the full fare. */
function documentAnswer(ticket: Ticket) {
  // A ticket that holds everywhere may have no section. Class 2 and zeros for stations and
  // distance then take its place.
  const [route] = ticket.odcinki;
  return {
    seriaDokumentu: ticket.biletSeria,
    numerDokumentu: String(ticket.biletNr),
    dataSprzedazy: ticket.sprzedazData,
    obowiazujeOd: ticket.waznoscBiletuOd.slice(0, 10),
    obowiazujeDo: ticket.waznoscBiletuDo.slice(0, 10),
    numerOferty: ticket.ofertaKod === operatorCard.code ? 0 : ticket.ofertaKod,
    klasa: route?.klasa ?? 2,
    liczbaN: 1,
    liczbaU: 0,
    kodZnizki: 1,
    stacjaOdjazdu: route?.stacjaOdKod ?? 0,
    stacjaPrzyjazdu: route?.stacjaDoKod ?? 0,
    odleglosc: route?.kilometry ?? 0,
    podrozny: ticket.podroznyNazwa,
    kwota: ticket.cena,
    ptu: `${ticket.ptuProcent}%`,
    kwotaPtu: ticket.ptuKwota,
  };
}

/** The app tells all that it knows of the document. */
export const transportDocumentChange = v.object({
  operacja: v.picklist(Object.values(operations)),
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

/** Puts a ticket of a ticket office into the traveller's account, where it may lie already, or takes it out. */
export function changeTransportDocument(
  books: Books,
  change: v.InferOutput<typeof transportDocumentChange>,
  { id }: Account,
) {
  const found = books.findTicket(change.seriaDokumentu, change.numerDokumentu);
  // A wrong type is answered like a ticket that doesn't exist.
  if (!found || documentType(found.ticket) !== change.typDokumentu) return refusedSale('unknownTicket');
  const { owner, ticket } = found;
  if (change.operacja === operations.save) {
    // Saving a ticket that is already one's own passes and leaves the owner as it was.
    if (owner !== id && owner !== nobody) return refusedSale('inOtherAccount');
    books.changeOwner(ticket.transakcjaNr, id);
  } else {
    // Whoever doesn't own the ticket learns no more than that it is unknown, even if it lies in
    // nobody's account.
    if (owner !== id) return refusedSale('unknownTicket');
    books.changeOwner(ticket.transakcjaNr, nobody);
  }
  return { bledy: [] };
}

/**
 * The source decides first, and the offer then tells a card from a ticket. Undefined equals
 * neither type, so both callers turn such tickets away.
 */
function documentType({ biletZrodloKod, ofertaKod }: Ticket): number | undefined {
  if (biletZrodloKod !== ticketSources.ticketOffice) return undefined;
  return ofertaKod === operatorCard.code ? documentTypes.card : documentTypes.ticket;
}
