import * as v from 'valibot';
import type { Account } from '../accounts/account.ts';
import { purchaseCode } from '../reference/reductions/reduction.ts';
import { seasonTickets } from '../reference/season-tickets/season-tickets.ts';
import { type Books, whyNotValid } from '../sale/books.ts';
import { refusedSale } from '../sale/refusals.ts';
import { isSeasonTicket, type Ticket } from '../sale/ticket.ts';

const positive = v.pipe(v.number(), v.integer(), v.minValue(1));

/** What stays as it is, is null. */
export const travellerChange = v.object({
  transakcjaNr: positive,
  podroznyNazwa: v.nullable(v.pipe(v.string(), v.trim(), v.nonEmpty())),
  znizkaKod: v.nullable(positive),
});

type TravellerChange = v.InferOutput<typeof travellerChange>;

/** Season tickets for railway staff and their families. */
const staffOffers = [832, 833];

/**
 * Puts another traveller on the tickets of a purchase, and with the name their codes change. On a season ticket that is possible
 * once. Only railway staff may do it again, and change the discount.
 */
export function changeTraveller(books: Books, change: TravellerChange, { id: owner }: Account) {
  const { transakcjaNr, podroznyNazwa, znizkaKod } = change;
  const sold = books.ownTicket(owner, transakcjaNr);
  if (!sold) return refusedSale('unknownTicket');
  const { transaction, ticket } = sold;
  const refusal = whyNotValid(transaction.state);
  if (refusal) return refusedSale(refusal);
  if (znizkaKod !== null && !discountsFor(ticket).includes(znizkaKod)) return refusedSale('otherDiscount');
  if (podroznyNazwa !== null && ticket.zmianaPasazeraMozliwa === 0) return refusedSale('nameChanged');

  const canChangeAgain = !isSeasonTicket(ticket) || isForStaff(ticket);
  for (const { ticket: one } of books.journeyOf(transakcjaNr)) {
    books.changeTicket(one.transakcjaNr, {
      ...(podroznyNazwa !== null && { podroznyNazwa, zmianaPasazeraMozliwa: canChangeAgain ? 1 : 0 }),
      ...(znizkaKod !== null && {
        podrozni: one.podrozni.map((traveller) => ({ ...traveller, kodZakupowyZnizki: znizkaKod })),
      }),
    });
  }
  return { bledy: [] };
}

function isForStaff({ ofertaKod }: Ticket): boolean {
  return staffOffers.includes(ofertaKod);
}

/** Those that the ticket can be changed to. */
function discountsFor(ticket: Ticket): readonly number[] {
  if (!isForStaff(ticket)) return [];
  const offer = seasonTickets.find(({ code }) => code === ticket.ofertaKod);
  return offer?.discounts.map(purchaseCode) ?? [];
}
