import { create } from 'zustand';
import { logException } from '#core/reports/log';
import { session, sessionStatus } from '#core/session/session-store';
import { onUserChange } from '#core/session/user-change';
import { addDays, now } from '#core/time/warsaw-time';
import { type PurchaseNumbers, purchaseKey } from '#records/tickets/ticket-group';
import type { UpdateTask } from '#store/reference-update';
import type { TicketKind } from '#store/ticket-lists';
import { type Progress, readList } from './read-list';

/** One of the lists of a traveller's purchases. */
export interface TicketList {
  readonly kind: TicketKind;
  /** Whether it has the past ones, the newest first, or those that can still be used. */
  readonly isHistory?: boolean;
  /** Only the reservations for this season ticket. */
  readonly season?: PurchaseNumbers;
}

interface TicketsUpdate extends Progress {
  readonly isUpdating: boolean;
  /** Why the last update has ended early. */
  readonly failure: unknown;
  /** The purchases that it couldn't bring. */
  readonly failed: readonly PurchaseNumbers[];
}

const atRest: TicketsUpdate = { isUpdating: false, done: 0, total: 0, failure: undefined, failed: [] };

/** How the update of the tickets stands, for any list. */
export const useTicketsUpdate = create<TicketsUpdate>(() => atRest);

interface ListUpdate {
  readonly running?: Promise<void>;
  readonly progress?: Progress;
  /** In milliseconds since 1970. */
  readonly succeededAt?: number;
}

/** The updates for whoever is signed in, by their lists. */
let updates = new Map<string, ListUpdate>();

onUserChange(() => {
  updates = new Map();
  useTicketsUpdate.setState(atRest);
});

/** In milliseconds. */
const freshFor = 600_000;

/**
 * Brings a list up to date with the sale service. What has succeeded isn't repeated within ten minutes, unless it is forced, and
 * an update that still runs does for everybody who asks for it. This never rejects: `useTicketsUpdate` tells what has failed.
 */
export async function updateTickets(list: TicketList, { isForced }: { isForced: boolean }): Promise<void> {
  const name = [list.kind, list.isHistory ?? false, list.season && purchaseKey(list.season)].join();
  const { running, succeededAt = 0 } = updates.get(name) ?? {};
  if (running) return running;
  if (!isForced && Date.now() < succeededAt + freshFor) return;
  const theirs = updates;
  const note = (changed: ListUpdate, result: Partial<TicketsUpdate> = {}) => {
    theirs.set(name, changed);
    if (theirs === updates) useTicketsUpdate.setState({ ...result, ...progressOf(theirs) });
  };
  const pages = list.isHistory ? 120 : 15;
  const tell = (progress: Progress) => note({ running: update, progress });
  const update: Promise<void> = readList(list, { pages }, !list.isHistory, tell).then(
    ({ failed }) => note(failed.length === 0 ? { succeededAt: Date.now() } : {}, { failed }),
    (failure) => {
      logException(failure);
      note({}, { failure });
    },
  );
  note({ running: update }, atRest);
  return update;
}

/** How far the lists are together that are being updated. */
function progressOf(
  lists: ReadonlyMap<string, ListUpdate>,
): Pick<TicketsUpdate, 'isUpdating' | keyof Progress> {
  const running = [...lists.values()].filter((list) => list.running);
  const sumOf = (field: keyof Progress) =>
    running.reduce((sum, { progress }) => sum + (progress?.[field] ?? 0), 0);
  return { isUpdating: running.length > 0, done: sumOf('done'), total: sumOf('total') };
}

/**
 * What a start brings to the phone, behind the operator's data, and a login: the purchases that are new there and soon of use.
 * The task has failed as long as one of them is missing.
 */
export const ticketTasks: readonly UpdateTask[] = (['journeys', 'seasonTickets'] as const).map((kind) => ({
  name: `tickets: ${kind}`,
  update: async () => {
    if (sessionStatus(session()) !== 'signedIn') return true;
    const { read, failed } = await readList({ kind }, { pages: 2, until: addDays(now(), 30) }, false);
    if (failed.length > 0) throw new Error(`Tickets that couldn't be read: ${failed.map(purchaseKey)}`);
    return read.length === 0;
  },
}));
