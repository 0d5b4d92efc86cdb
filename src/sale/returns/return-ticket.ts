import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import { whole } from '#records/services/reference-values';
import type { PurchaseNumbers } from '#records/tickets/ticket-group';

/** What the sale service answers to a return. */
export interface Refund {
  /** In grosze. */
  readonly amount: number;
  /** Whether the money is only being looked at: the ticket is returned later. */
  readonly hasOnlyBegun: boolean;
}

const ticketRefund = v.pipe(
  v.object({ kwotaZwrotu: whole, zwrotRozpoczety: whole }),
  v.transform(
    (answer): Refund => ({ amount: answer.kwotaZwrotu, hasOnlyBegun: answer.zwrotRozpoczety === 1 }),
  ),
);

const seasonTicketRefund = v.pipe(
  v.object({ kwotaZwrotuOkres: whole }),
  v.transform((answer): Refund => ({ amount: answer.kwotaZwrotuOkres, hasOnlyBegun: false })),
);

/** Gives a ticket back. It is known by its transaction or, where it has none, by its number. */
export function returnTicket(
  ticket: PurchaseNumbers,
  /** The number of the purchase that takes its place: then nothing is deducted. */
  exchangedFor: number | null = null,
): Promise<Refund> {
  const { transactionNo, ticketSeries, ticketNo } = ticket;
  const hasTransaction = transactionNo !== 0;
  return postSale(
    {
      metoda: 'zwrocBilet',
      transakcjaNr: transactionNo,
      biletSeria: hasTransaction ? null : ticketSeries,
      biletNr: hasTransaction ? null : String(ticketNo),
      wymianaTransakcjaNr: exchangedFor,
    },
    ticketRefund,
  );
}

/** Gives a season ticket back, and the reservations that were bought with it. */
export function returnSeasonTicket({ transactionNo }: PurchaseNumbers): Promise<Refund> {
  const request = { metoda: 'zwrocBiletOkresowy', transakcjaNr: transactionNo } as const;
  return postSale(
    { ...request, biletSeria: null, biletNr: null, wymianaTransakcjaNr: null },
    seasonTicketRefund,
  );
}
