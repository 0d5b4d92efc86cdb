import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import { formatApiDate, fromMillisecondsSinceEpoch } from '#core/time/warsaw-time';
import { co2Compensation } from '#records/offers/additional-fee';
import { paymentReturnReasonCodes } from '#records/sale-codes';
import { wholeNumber, wholeOr } from '#records/services/read-values';
import type { Confirming, PaymentItem, PaymentOrder, Refunding } from '#sale/payment/payment-state';
import { waysToPay } from '#sale/payment/ways-to-pay';

const onlyMessages = v.object({});

function transactionsOf({ items }: PaymentOrder): readonly number[] {
  return [...new Set(items.map(({ transactionNo }) => transactionNo))];
}

/** Tells the sale service that the tickets are paid, which makes them valid. */
export async function confirmSale({ order, type, date, paymentId }: Confirming): Promise<void> {
  await postSale(
    {
      metoda: 'oplacBilet',
      transakcjeNr: transactionsOf(order),
      podroznyNazwa: order.clientName,
      platnoscData: formatApiDate(fromMillisecondsSinceEpoch(date)),
      platnoscSposobKod: type === 'Unknown' ? 0 : waysToPay[type].saleCode,
      platnoscNr: paymentId,
    },
    onlyMessages,
  );
}

/** Gives back what was taken, and ends a payment that is still open. Asked for again, it moves no money. */
export async function returnPayment({ order, paymentId, interrupted }: Refunding): Promise<void> {
  const { appCrash, unknown } = paymentReturnReasonCodes;
  await postSale(
    {
      metoda: 'zwrocPlatnosc',
      transakcjeNr: transactionsOf(order),
      platnoscNr: paymentId,
      powod: interrupted ? appCrash : unknown,
    },
    onlyMessages,
  );
}

/** `other`: at least one of them can't be paid any more. */
export type TicketsState = 'reserved' | 'paid' | 'other';

const statusCodes = { reserved: 1, paid: 2 };
const ticketStatuses = v.object({
  statusy: v.pipe(v.array(v.object({ statusKod: wholeOr(0) })), v.nonEmpty()),
});

/** How the tickets of an order stand at the sale service. */
export async function fetchTicketsState({ items }: PaymentOrder): Promise<TicketsState> {
  const tickets = items.filter(({ type }) => type === 'ticket').map(({ transactionNo }) => transactionNo);
  const [first, ...others] = new Set(tickets);
  if (first === undefined) throw new Error('An order without a ticket');
  const { statusy } = await postSale(
    { metoda: 'pobierzStatusTransakcji', transakcjeNr: [first, ...others], zrodlo: 1 },
    ticketStatuses,
  );
  // What is said of some tickets says nothing of the others.
  if (statusy.length <= others.length) throw new Error('Not every ticket has a status');
  const areAll = (code: number) => statusy.every(({ statusKod }) => statusKod === code);
  if (areAll(statusCodes.paid)) return 'paid';
  return areAll(statusCodes.reserved) ? 'reserved' : 'other';
}

const fees = v.object({
  transakcjeNr: v.pipe(
    v.array(v.object({ transakcjaNr: wholeNumber })),
    v.transform(([first]) => first?.transakcjaNr ?? 0),
    v.minValue(1),
  ),
});

/** The fees that were registered, by the ticket and the amount. */
const registeredFees = new Map<string, PaymentItem>();

/** Has the fee for the climate registered that an order asks for. It can only be added to a ticket that is still held. */
export async function withRegisteredFee(order: PaymentOrder): Promise<PaymentOrder> {
  const wanted = order.items.find(({ type }) => type === 'fee');
  const [ticket] = order.purchases;
  if (!wanted || !ticket) return order;
  const fee = await climateFee(ticket, wanted.amount);
  return { ...order, items: order.items.map((item) => (item === wanted ? fee : item)) };
}

/** One of the same amount is used again. */
async function climateFee(transactionNo: number, amount: number): Promise<PaymentItem> {
  const key = `${transactionNo} ${amount}`;
  const registered = registeredFees.get(key);
  if (registered) return registered;
  const { transakcjeNr } = await postSale(
    { metoda: 'wygenerujOplateDodatkowa', transakcjaNr: transactionNo, kod: co2Compensation, kwota: amount },
    fees,
  );
  const fee = { transactionNo: transakcjeNr, amount, type: 'fee' } as const;
  registeredFees.set(key, fee);
  return fee;
}
