import { ApiError } from '#core/gateway/api-error';
import { logException } from '#core/reports/log';
import { session } from '#core/session/session-store';
import {
  isSamePurchase,
  type PurchaseNumbers,
  purchaseKey,
  purchaseNumbers,
} from '#records/tickets/ticket-group';
import { fetchTables } from '#store/fetch-tables';
import { stationDirectory } from '#store/station-directory';
import { stations } from '#store/tables/station-table';
import { findCurrentNumbers, findReservations } from '#store/ticket-lists';
import { findStoredPurchase } from '#store/ticket-store';
import { type ListedPurchase, listedPurchases, type Reach, type TicketList } from './listed-purchases';
import { ownerOfNow, renewPurchase } from './renew-purchase';

/** After so many purchases in a row without an answer, the network is gone, and the others would wait in vain. */
const mostSilences = 2;

interface Outcome {
  /** What has come to the phone, or anew. */
  readonly read: readonly PurchaseNumbers[];
  /** What couldn't be brought to the phone. */
  readonly missing: readonly PurchaseNumbers[];
  /** Why something that lies there couldn't be read anew. */
  readonly failure: unknown;
}

/** How many purchases have been dealt with, of how many that are known. */
export interface Progress {
  readonly done: number;
  readonly total: number;
}

/**
 * Brings the purchases of a list to the phone: what is new there, and what was returned since. Whoever is thorough then reads
 * all the others anew that can still be used, also those that the service no longer lists.
 */
export async function readList(
  list: TicketList,
  reach: Reach,
  isThorough: boolean,
  tell: (progress: Progress) => void = () => {},
): Promise<Outcome> {
  const { userId } = session();
  const assertOwner = ownerOfNow();
  const read: PurchaseNumbers[] = [];
  const failed: PurchaseNumbers[] = [];
  const listed: ListedPurchase[] = [];
  let failure: unknown;
  let silences = 0;
  let done = 0;
  let total = 0;

  async function renew(numbers: PurchaseNumbers): Promise<void> {
    assertOwner();
    try {
      await renewTogether(numbers, listed);
      read.push(numbers);
      silences = 0;
    } catch (error) {
      if (!(error instanceof ApiError) || error.kind === 'accessDenied') throw error;
      logException(error);
      failed.push(numbers);
      failure = error;
      silences = error.kind === 'noConnection' || error.kind === 'noApiKeys' ? silences + 1 : 0;
      if (silences === mostSilences) throw error;
    }
  }

  // Without them a purchase couldn't be found by its stations.
  if ((await stationDirectory()).stations.length === 0) await fetchTables([stations]);
  for await (const purchase of listedPurchases(list, reach)) {
    listed.push(purchase);
    if (!(await isStored(userId, purchase))) await renew(purchase);
    assertOwner();
    total = purchase.total;
    done += 1;
    tell({ done, total });
  }
  const stored = isThorough ? await storedPurchases(userId, list) : [];
  const others = stored.filter(
    (numbers) => ![...read, ...failed].some((other) => isSamePurchase(other, numbers)),
  );
  for (const numbers of others) {
    await renew(numbers);
    done += 1;
    tell({ done, total: total + others.length });
  }
  // On the way, a network is often gone for a moment only.
  silences = 0;
  for (const numbers of failed.splice(0)) await renew(numbers);
  const isOnPhone = await Promise.all(failed.map((numbers) => findStoredPurchase(userId, numbers)));
  return {
    read,
    missing: failed.filter((_, place) => !isOnPhone[place]),
    failure: isOnPhone.some(Boolean) ? failure : undefined,
  };
}

const onTheWay = new Map<string, Promise<unknown>>();

/** Two updates that come to a purchase at the same time, as after a start, read it once. */
async function renewTogether(numbers: PurchaseNumbers, listed: readonly ListedPurchase[]): Promise<void> {
  const key = purchaseKey(numbers);
  const reading = onTheWay.get(key) ?? renewPurchase(numbers, listed).finally(() => onTheWay.delete(key));
  onTheWay.set(key, reading);
  await reading;
}

/** Whether the purchase lies on the phone, and as valid as the service says. */
async function isStored(userId: number, purchase: ListedPurchase): Promise<boolean> {
  const stored = await findStoredPurchase(userId, purchase);
  return stored !== undefined && (stored.endsAt === 0) === purchase.isReturned;
}

async function storedPurchases(userId: number, { kind, season }: TicketList) {
  return season
    ? (await findReservations(userId, season)).map(purchaseNumbers)
    : findCurrentNumbers(userId, kind);
}
