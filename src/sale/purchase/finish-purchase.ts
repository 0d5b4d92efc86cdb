import { create } from 'zustand';
import { logException } from '#core/reports/log';
import { downloadPurchase } from '#wallet/update/renew-purchase';
import { requestInvoices } from '../invoices/request-invoices';
import { finishExchange } from '../success/finish-exchange';
import { assertOwner, isRefusal } from './drive-purchase';
import { afterTask } from './next-state';
import {
  type Paid,
  type Purchase,
  type PurchaseOrder,
  type PurchaseTask,
  purchaseTasks,
} from './purchase-state';
import { driveAlone, keepPurchase, latest, usePurchases } from './stored-purchases';

/** What each task does. It gives the reasons for which a part of it was refused. */
const work: Readonly<Record<PurchaseTask, (order: PurchaseOrder) => Promise<readonly unknown[]>>> = {
  download: async ({ purchases }) => {
    for (const transactionNo of purchases) await downloadPurchase(transactionNo);
    return [];
  },
  invoices: async ({ purchases, invoice }) => {
    const reasons: unknown[] = [];
    for (const transactionNo of purchases) {
      const { tickets } = await downloadPurchase(transactionNo);
      const { refused } = invoice ? await requestInvoices(invoice, tickets) : { refused: [] };
      reasons.push(...refused.map(({ reason }) => reason));
      // From now on the tickets name their invoices.
      await downloadPurchase(transactionNo);
    }
    return reasons;
  },
  exchange: async (order) => (await finishExchange(order)).map(({ reason }) => reason),
};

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
  if (purchase) await doTasks(purchase, openTasks);
}

/** Does what is left to do for paid tickets. Answers whether that was all. */
export async function finishQuietly(purchase: Paid): Promise<boolean> {
  const { left } = await doTasks(purchase, ({ left }) => left);
  return left.length === 0;
}

function doTasks(begun: Paid, choose: (purchase: Paid) => readonly PurchaseTask[]): Promise<Paid> {
  return driveAlone(begun, async () => {
    const now = latest(begun);
    let purchase = now.state === 'paid' ? now : begun;
    for (const task of choose(purchase)) {
      const key = keyOf(purchase.order.id, task);
      useFailures.setState({ [key]: undefined });
      const failure = await failureOf(task, purchase.order);
      useFailures.setState({ [key]: failure });
      // Without the tickets on the device a purchase isn't done, whatever was answered.
      const isRefused = isRefusal(failure) && task !== 'download';
      if (failure && !isRefused) continue;
      purchase = afterTask(purchase, task, isRefused);
      await keepPurchase(purchase);
    }
    return purchase;
  });
}

/** Does a task and gives why it has failed, if it has. What had no answer counts more than what was refused. */
async function failureOf(task: PurchaseTask, order: PurchaseOrder): Promise<unknown> {
  try {
    assertOwner(order);
    const reasons = await work[task](order);
    return reasons.find((reason) => !isRefusal(reason)) ?? reasons[0];
  } catch (error) {
    logException(error);
    return error;
  }
}
