import { create } from 'zustand';
import { isRefusal } from '#core/gateway/api-error';
import { logException } from '#core/reports/log';
import { askAboutTrains } from '#extras/train-information/ask-about-trains';
import { saveFile } from '#platform/files';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { requestInvoices } from '#sale/invoices/request-invoices';
import { oneOf } from '#store/conditions';
import { findTicketGroups } from '#store/ticket-store';
import { fetchTicketPdf } from '#tickets/ticket-pdf';
import { downloadPurchase } from '#tickets/update/renew-purchase';
import { giveBackExchanged } from './exchanged-tickets';
import { assertOwner } from './follow-payment';
import { afterTask } from './next-state';
import { type Paid, type PaidTask, type Payment, type PaymentOrder, paidTasks } from './payment-state';
import { inOneWindow, latest, storeIfPossible, usePayments } from './stored-payments';

type Work = (order: PaymentOrder, areTicketsNew: boolean) => Promise<readonly unknown[]>;

/** What each task does. It gives the reasons for which a part of it was refused. */
const work: Readonly<Record<PaidTask, Work>> = {
  download: async (order) => {
    await download(order);
    // What there is to know about its trains comes behind it, and holds up nothing.
    void ticketsOfOrder(order).then(askAboutTrains).catch(logException);
    return [];
  },
  documents: saveDocuments,
  invoices: async (order, areTicketsNew) => {
    // An earlier attempt may have got some of the invoices, which only new tickets name.
    if (!areTicketsNew) await download(order);
    const tickets = (await ticketsOfOrder(order)).flatMap((group) => group.tickets);
    const { refused } = order.invoice ? await requestInvoices(order.invoice, tickets) : { refused: [] };
    await download(order);
    return refused.map(({ reason }) => reason);
  },
  exchange: giveBackExchanged,
};

/** A ticket that can't be had keeps no other one from the device. They come in their order, in which they are shown. */
async function download(order: PaymentOrder): Promise<void> {
  const failures: unknown[] = [];
  for (const transactionNo of order.purchases) {
    assertOwner(order);
    await downloadPurchase(transactionNo).catch((reason) => failures.push(reason));
  }
  if (failures.length > 0) throw failures[0];
}

/** The purchases of an order that lie in the wallet. */
export function ticketsOfOrder({ userId, purchases }: PaymentOrder): Promise<readonly TicketGroup[]> {
  return findTicketGroups({ userId, transactionNo: oneOf(purchases) });
}

/**
 * Saves the documents of an order on the device, and gives the reasons for which any couldn't be had. All are saved together:
 * while some had no answer none is, so that none is saved again with those.
 */
async function saveDocuments(order: PaymentOrder): Promise<readonly unknown[]> {
  const groups = await ticketsOfOrder(order);
  const asked = await Promise.allSettled(groups.map(({ tickets }) => fetchTicketPdf(tickets)));
  const reasons = asked.flatMap((one) => (one.status === 'rejected' ? [one.reason] : []));
  if (reasons.every(isRefusal)) for (const one of asked) if (one.status === 'fulfilled') saveFile(one.value);
  return reasons;
}

export interface OpenTask {
  readonly task: PaidTask;
  /** Why it has failed. It is tried again by `tryTasksAgain`, and at the next start unless it was refused. */
  readonly failure?: unknown;
}

/** Why tasks have failed, by the order and the task. */
const useFailures = create<Readonly<Record<string, unknown>>>(() => ({}));

const keyOf = (id: string, task: PaidTask) => `${id} ${task}`;

function findPaid(payments: readonly Payment[], id: string): Paid | undefined {
  return payments.findLast((payment) => payment.state === 'paid' && payment.order.id === id) as
    | Paid
    | undefined;
}

/** What a paid payment still has to do; nothing once all is done. */
export function useOpenTasks(id: string): readonly OpenTask[] {
  const payment = usePayments(({ payments }) => findPaid(payments, id));
  const failures = useFailures();
  return payment ? openTasks(payment).map((task) => ({ task, failure: failures[keyOf(id, task)] })) : [];
}

function openTasks({ left, refused }: Paid): readonly PaidTask[] {
  return paidTasks.filter((task) => left.includes(task) || refused.includes(task));
}

/** Does what is left to do, and tries again what was refused, as the traveller wants it. */
export async function tryTasksAgain(id: string): Promise<void> {
  const payment = findPaid(usePayments.getState().payments, id);
  // Old tickets that weren't taken back may have been returned otherwise since.
  const isWanted = (task: PaidTask) => task !== 'exchange' || payment?.left.includes(task);
  if (payment) await workOn(payment, (latest) => openTasks(latest).filter(isWanted));
}

/** Does what is left to do for paid tickets. */
export function doTasks(payment: Paid): Promise<Done> {
  return workOn(payment, ({ left }) => left);
}

export interface Done {
  readonly payment: Paid;
  /** The tickets have come onto the device by this, with their documents. */
  readonly areSaved: boolean;
  /** The old tickets have gone back by this. */
  readonly isExchanged: boolean;
}

const areUnsaved = ({ left, refused }: Paid) =>
  [...left, ...refused].some((task) => task === 'download' || task === 'documents');

const hasToExchange = ({ left, refused }: Paid) => [...left, ...refused].includes('exchange');

function workOn(begun: Paid, choose: (payment: Paid) => readonly PaidTask[]): Promise<Done> {
  return inOneWindow(begun, async () => {
    const now = await latest(begun);
    const before = now.state === 'paid' ? now : begun;
    let payment = before;
    let areTicketsNew = false;
    for (const task of choose(payment)) {
      // They are made of the tickets in the wallet.
      if (task === 'documents' && payment.left.includes('download')) continue;
      const key = keyOf(payment.order.id, task);
      useFailures.setState({ [key]: undefined });
      const failure = await failureOf(task, payment.order, areTicketsNew);
      useFailures.setState({ [key]: failure });
      // Without the tickets on the device a purchase isn't done, whatever was answered.
      const isRefused = isRefusal(failure) && task !== 'download';
      if (failure && !isRefused) continue;
      if (task === 'download') areTicketsNew = true;
      payment = afterTask(payment, task, isRefused);
      await storeIfPossible(payment);
    }
    return {
      payment,
      areSaved: areUnsaved(before) && !areUnsaved(payment),
      isExchanged: hasToExchange(before) && !hasToExchange(payment),
    };
  });
}

/** Does a task and gives why it has failed, if it has. What had no answer counts more than what was refused. */
async function failureOf(task: PaidTask, ...[order, areTicketsNew]: Parameters<Work>): Promise<unknown> {
  try {
    assertOwner(order);
    const reasons = await work[task](order, areTicketsNew);
    return reasons.find((reason) => !isRefusal(reason)) ?? reasons[0];
  } catch (error) {
    logException(error);
    return error;
  }
}
