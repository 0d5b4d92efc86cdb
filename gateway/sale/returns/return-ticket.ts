import * as v from 'valibot';
import type { Account } from '../../accounts/account.ts';
import { seriesOf } from '../../documents/invoice-pdf.ts';
import { percentText } from '../../documents/written.ts';
import type { Language } from '../../language.ts';
import { currentTime } from '../../warsaw-time.ts';
import { type Books, type SoldTicket, type Transaction, whyNotValid } from '../books.ts';
import { type RefusedSale, refusedSale } from '../refusals.ts';
import { isSeasonTicket, type Ticket } from '../ticket.ts';
import { isAbroad, refundPercent, unusedShare, whyNotExchanged, whyNotReturned } from './return-terms.ts';

const number = v.pipe(v.number(), v.integer(), v.minValue(1));
const none = v.null();

/** A ticket without a transaction is named by its number, which is sent as a text. */
export const returnQuestion = v.intersect([
  v.object({ wymianaTransakcjaNr: v.nullable(number) }),
  v.union([
    v.object({ transakcjaNr: number, biletSeria: none, biletNr: none }),
    v.object({
      transakcjaNr: v.literal(0),
      biletSeria: v.pipe(v.string(), v.nonEmpty()),
      biletNr: v.pipe(v.string(), v.digits(), v.transform(Number)),
    }),
  ]),
]);

export const seasonReturnQuestion = v.object({
  transakcjaNr: number,
  biletSeria: none,
  biletNr: none,
  wymianaTransakcjaNr: none,
});

/** Larger refunds are looked at for a minute, in grosze and milliseconds. */
const lookedAt = { above: 30_000, time: 60_000 };

type OwnTicket = SoldTicket & { readonly transaction: Transaction };

/** Takes a single ticket back: without a deduction where a new one takes its place. */
export function returnTicket(
  books: Books,
  { transakcjaNr, biletSeria, biletNr, wymianaTransakcjaNr }: v.InferOutput<typeof returnQuestion>,
  language: Language,
  { id: owner }: Account,
) {
  const named = transakcjaNr || books.findTicket(biletSeria ?? '', biletNr ?? 0)?.ticket.transakcjaNr;
  const sold = validTicket(books, owner, named ?? 0);
  if (typeof sold === 'string') return refusedSale(sold);
  if (isSeasonTicket(sold.ticket)) return refusedSale('otherReturn');
  const replacement = wymianaTransakcjaNr === null ? undefined : books.ownTicket(owner, wymianaTransakcjaNr);
  if (wymianaTransakcjaNr !== null && !replacement) return refusedSale('unknownTicket');
  const refusal = replacement
    ? whyNotReplacedBy(books, sold, replacement)
    : whyNotReturned(sold, currentTime());
  if (refusal) return refusedSale(refusal);

  const result = giveBack(books, sold, language, replacement);
  const hasOnlyBegun = books.transactions.get(sold.transaction.number)?.state === 'returning';
  return { bledy: [], ...result, zwrotRozpoczety: hasOnlyBegun ? 1 : 0 };
}

/** Takes a season ticket back, with the places on coming trains that were bought for it. */
export function returnSeasonTicket(
  books: Books,
  { transakcjaNr }: v.InferOutput<typeof seasonReturnQuestion>,
  language: Language,
  { id: owner }: Account,
) {
  const season = validTicket(books, owner, transakcjaNr);
  if (typeof season === 'string') return refusedSale(season);
  if (!isSeasonTicket(season.ticket)) return refusedSale('otherReturn');
  const refusal = whyNotReturned(season, currentTime());
  if (refusal) return refusedSale(refusal);

  const result = Object.entries(giveBack(books, season, language));
  const places = placesFor(books, owner, season.ticket);
  return {
    bledy: [],
    ...Object.fromEntries(result.map(([key, value]) => [`${key}Okres`, value])),
    odplatneRezerwacjeInne: 0,
    zwrotyZad: places.map(({ ticket: { transakcjaNr: place, biletSeria, biletNr } }) => {
      return { metoda: 'zwrocBilet', transakcjaNr: place, biletSeria, biletNr };
    }),
    zwrotyOdp: places.map((place) => giveBack(books, place, language)),
    anulowaneRezerwacjeZad: [],
    anulowaneRezerwacjeOdp: [],
  };
}

function validTicket(books: Books, owner: number, number: number): OwnTicket | RefusedSale {
  const sold = books.ownTicket(owner, number);
  if (!sold) return 'unknownTicket';
  return whyNotValid(sold.transaction.state) ?? sold;
}

/**
 * Why a new ticket doesn't take the place of an old one. Abroad only the return tells that it was bought for that. What counts is
 * when it was registered, however late the return comes.
 */
function whyNotReplacedBy(books: Books, old: OwnTicket, replacement: OwnTicket): RefusedSale | undefined {
  const { state } = replacement.transaction;
  if (state === 'reserved') return 'notPaid';
  const purchase = books.firstOf(old.transaction.number);
  const since = books.heldSince(replacement.transaction);
  const isNewOne =
    books.firstOf(replacement.transaction.number) !== purchase && since >= books.heldSince(old.transaction);
  const canBeForIt = isNewOne && isAbroad(old) && isAbroad(replacement);
  const isForIt = (replacement.replaces ?? (canBeForIt && purchase)) === purchase;
  return state === 'paid' && isForIt ? whyNotExchanged(old, since) : 'notExchanged';
}

/** Gives the money back, at once or after a look at it, and puts the ticket's invoice right. */
function giveBack(books: Books, old: OwnTicket, language: Language, replacement?: OwnTicket) {
  const now = currentTime();
  const { number: ticket } = old.transaction;
  const paid = books.countedOn(ticket).reduce((sum, { price }) => sum + price, 0);
  const percent = replacement ? 100 : refundPercent(old, now);
  const refund = Math.round((paid * unusedShare(old.ticket, now) * percent) / 100);
  const isLookedAt = refund > lookedAt.above && !isSeasonTicket(old.ticket);
  const reason = replacement
    ? `${reasons[language].exchange} ${replacement.ticket.biletSeria} ${replacement.ticket.biletNr}`
    : `${reasons[language].deduction}: ${percentText(100 - percent, language)}`;
  const exchangedFor = replacement?.transaction.number ?? null;
  const endsAt = isLookedAt ? now + lookedAt.time : now;
  books.giveBack({ ticket, paid, refund, exchangedFor, reason, endsAt });
  const invoice = books.invoiceOf(old.ticket);
  return {
    procentZwrotu: percent,
    kwotaZwrotu: refund,
    fakturaKorektaSeria: invoice ? seriesOf.correction : '',
    fakturaKorektaNr: invoice?.number ?? '',
    notaKorygujacaSeria: '',
    notaKorygujacaNr: '',
  };
}

/** What is told of a returned ticket. */
const reasons: Readonly<Record<Language, { exchange: string; deduction: string }>> = {
  pl: { exchange: 'Wymieniony na bilet', deduction: 'Potrącenie' },
  en: { exchange: 'Exchanged for ticket', deduction: 'Refund fee' },
  de: { exchange: 'Umgebucht auf Ticket', deduction: 'Stornogebühr' },
  uk: { exchange: 'Обміняно на квиток', deduction: 'Утримана сума' },
};

/** The places for a season ticket, on trains that can still be left out. */
function placesFor(books: Books, owner: number, { biletSeria, biletNr }: Ticket): readonly OwnTicket[] {
  return books
    .purchasesOf(owner)
    .filter(
      ({ ticket }) => ticket.biletPodstawowySeria === biletSeria && ticket.biletPodstawowyNr === biletNr,
    )
    .flatMap(({ ticket }) => books.journeyOf(ticket.transakcjaNr))
    .flatMap(({ ticket }) => books.ownTicket(owner, ticket.transakcjaNr) ?? [])
    .filter((place) => place.transaction.state === 'paid' && !whyNotReturned(place, currentTime()));
}
