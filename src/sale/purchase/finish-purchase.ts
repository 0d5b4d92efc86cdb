import { create } from 'zustand';
import { isRefusal } from '#core/gateway/api-error';
import { logException } from '#core/reports/log';
import { downloadPurchase } from '#tickets/update/renew-purchase';
import { requestInvoices } from '../invoices/request-invoices';
import { finishExchange } from '../success/finish-exchange';
import { assertOwner } from './drive-purchase';
import { afterTask } from './next-state';
import {
  type Paid,
  type Purchase,
  type PurchaseOrder,
  type PurchaseTask,
  purchaseTasks,
} from './purchase-state';
import { driveAlone, keepPurchase, latest, usePurchases } from './stored-purchases';
import { saveDocuments, ticketsOfOrder } from './ticket-documents';

type Work = (order: PurchaseOrder, areTicketsNew: boolean) => Promise<readonly unknown[]>;

/** What each task does. It gives the reasons for which a part of it was refused. */
const work: Readonly<Record<PurchaseTask, Work>> = {
  download: async (order) => {
    await download(order);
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
  exchange: finishExchange,
};

async function download({ purchases }: PurchaseOrder): Promise<void> {
  for (const transactionNo of purchases) await downloadPurchase(transactionNo);
}

export interface OpenTask {
  readonly task: PurchaseTask;
  /** Why it has failed. It is tried again by `finishPurchase`, and at the next start unless it was refused. */
  readonly failure?: unknown;
}

/** Why tasks have failed, by the order and the task. */
const useFailures = create<Readonly<Record<string, unknown>>>(() => ({}));

const keyOf = (id: string, task: PurchaseTask) => `${id} ${task}`;

function paidPurchase(purchases: readonly Purchase[], id: string): Paid | undefined {
  return purchases.findLast((purchase) => purchase.state === 'paid' && purchase.order.id === id) as
    | Paid
    | undefined;
}

/** What a paid purchase still has to do; nothing once all is done. */
export function usePurchase(id: string): readonly OpenTask[] {
  const purchase = usePurchases(({ purchases }) => paidPurchase(purchases, id));
  const failures = useFailures();
  return purchase ? openTasks(purchase).map((task) => ({ task, failure: failures[keyOf(id, task)] })) : [];
}

function openTasks({ left, refused }: Paid): readonly PurchaseTask[] {
  return purchaseTasks.filter((task) => left.includes(task) || refused.includes(task));
}

/** Does what is left to do, and tries again what was refused, as the traveller wants it. */
export async function finishPurchase(id: string): Promise<void> {
  const purchase = paidPurchase(usePurchases.getState().purchases, id);
  // Old tickets that weren't taken back may have been returned otherwise since.
  const isWanted = (task: PurchaseTask) => task !== 'exchange' || purchase?.left.includes(task);
  if (purchase) await doTasks(purchase, (latest) => openTasks(latest).filter(isWanted));
}

/** Does what is left to do for paid tickets. */
export function finishQuietly(purchase: Paid): Promise<Paid> {
  return doTasks(purchase, ({ left }) => left);
}

function doTasks(begun: Paid, choose: (purchase: Paid) => readonly PurchaseTask[]): Promise<Paid> {
  return driveAlone(begun, async () => {
    const now = await latest(begun);
    let purchase = now.state === 'paid' ? now : begun;
    let areTicketsNew = false;
    for (const task of choose(purchase)) {
      // They are made of the tickets in the wallet.
      if (task === 'documents' && purchase.left.includes('download')) continue;
      const key = keyOf(purchase.order.id, task);
      useFailures.setState({ [key]: undefined });
      const failure = await failureOf(task, purchase.order, areTicketsNew);
      useFailures.setState({ [key]: failure });
      // Without the tickets on the device a purchase isn't done, whatever was answered.
      const isRefused = isRefusal(failure) && task !== 'download';
      if (failure && !isRefused) continue;
      if (task === 'download') areTicketsNew = true;
      purchase = afterTask(purchase, task, isRefused);
      await keepPurchase(purchase);
    }
    return purchase;
  });
}

/** Does a task and gives why it has failed, if it has. What had no answer counts more than what was refused. */
async function failureOf(task: PurchaseTask, ...[order, areTicketsNew]: Parameters<Work>): Promise<unknown> {
  try {
    assertOwner(order);
    const reasons = await work[task](order, areTicketsNew);
    return reasons.find((reason) => !isRefusal(reason)) ?? reasons[0];
  } catch (error) {
    logException(error);
    return error;
  }
}
