import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import { logLine } from '#core/reports/log';
import { isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import { purchaseListCodes } from '#records/sale-codes';
import { optionalDate } from '#records/services/read-values';
import { text, whole } from '#records/services/reference-values';
import { isReturned } from '#records/tickets/ticket';
import {
  isSamePurchase,
  namesPurchase,
  namesTicket,
  type PurchaseNumbers,
  purchaseNumbers,
  type TicketGroup,
  viewTickets,
} from '#records/tickets/ticket-group';
import type { TicketKind } from '#store/ticket-lists';

const listedPurchase = v.pipe(
  v.object({
    transakcjaNr: whole,
    biletSeria: text,
    biletNr: whole,
    waznoscBiletuOd: optionalDate,
    zwrocony: whole,
  }),
  v.transform((answer) => ({
    transactionNo: answer.transakcjaNr,
    ticketSeries: answer.biletSeria,
    ticketNo: answer.biletNr,
    validFrom: answer.waznoscBiletuOd,
    isReturned: answer.zwrocony === 1,
  })),
);

/** A purchase as the sale service lists it. */
export type ListedPurchase = Readonly<v.InferOutput<typeof listedPurchase>>;

const listPage = v.pipe(
  v.object({
    paginacja: v.object({ wszystkichStron: whole, wszystkichWynikow: whole }),
    identyfikatory: v.nullish(v.array(listedPurchase)),
  }),
  v.check(
    ({ paginacja, identyfikatory }) => Boolean(identyfikatory) || paginacja.wszystkichStron === 0,
    'Pages without purchases',
  ),
  v.transform((answer) => ({
    pages: answer.paginacja.wszystkichStron,
    total: answer.paginacja.wszystkichWynikow,
    // A list without pages may come without its purchases, too.
    purchases: (answer.identyfikatory ?? []) as readonly ListedPurchase[],
  })),
);

/** One of the lists of a traveller's purchases. */
export interface TicketList {
  readonly kind: TicketKind;
  /** Whether it has the past ones, the newest first, or those that can still be used. */
  readonly isHistory?: boolean;
  /** Only the reservations for this season ticket. */
  readonly season?: PurchaseNumbers;
}

/** So many pages are read of the longest lists. */
export const mostPages = 120;

/** How much of a list is read. */
export interface Reach {
  readonly pages: number;
  /** What becomes valid later can wait. */
  readonly until?: VxcDateTime;
}

/**
 * The purchases in a list of the sale service, each with how many are known of by then. A page is asked for when those of the
 * one before it have been dealt with.
 */
export async function* listedPurchases(
  { kind, isHistory = false, season }: TicketList,
  { pages, until }: Reach,
): AsyncGenerator<ListedPurchase & { readonly total: number }> {
  // No reservation can name a season ticket without a number.
  if (season && !namesTicket(season)) return;
  let total = 0;
  for (const code of season ? purchaseListCodes.reservations : purchaseListCodes[kind]) {
    for (let page = 1, last = 1; page <= last; page++) {
      const answer = await postSale(
        {
          metoda: 'pobierzIdentyfikatoryBiletow',
          biletTyp: code,
          historia: isHistory,
          wynikowNaStronie: 10,
          listaTyp: 5,
          sortowanie: isHistory ? 1 : 0,
          numerStrony: page,
          biletPodstawowySeria: season?.ticketSeries ?? null,
          biletPodstawowyNr: season?.ticketNo ?? null,
        },
        listPage,
      );
      logLine(`Tickets of the list ${code}: page ${page} of ${answer.pages}`);
      last = Math.min(answer.pages, pages);
      if (page === 1) total += answer.total;
      for (const purchase of answer.purchases) {
        if (until && purchase.validFrom && !isBefore(purchase.validFrom, until)) {
          last = page;
          break;
        }
        if (namesPurchase(purchase)) yield { ...purchase, total };
      }
    }
  }
}

/**
 * Whether the sale service still lists a purchase, among the past ones too. One that was returned since it was stored doesn't count,
 * as nobody should take it for valid. What somebody has just read of the lists isn't asked for again.
 */
export async function isStillListed(
  purchase: TicketGroup,
  known: readonly ListedPurchase[],
): Promise<boolean> {
  const tickets = viewTickets(purchase);
  const kind = tickets[0]?.variant === 'season' ? 'seasonTickets' : 'journeys';
  const lists = [false, true].map((isHistory) => listedPurchases({ kind, isHistory }, { pages: mostPages }));
  for (const list of [known, ...lists]) {
    for await (const listed of list) {
      if (isSamePurchase(listed, purchaseNumbers(purchase))) {
        return !listed.isReturned || tickets.every(isReturned);
      }
    }
  }
  return false;
}
