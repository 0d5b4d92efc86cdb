import { create } from 'zustand';
import { logException } from '#core/reports/log';
import { session, sessionStatus } from '#core/session/session-store';
import { onUserChange } from '#core/session/user-change';
import { addDays, now } from '#core/time/warsaw-time';
import { type PurchaseNumbers, purchaseKey } from '#records/tickets/ticket-group';
import type { UpdateTask } from '#store/reference-update';
import { mostPages, type TicketList } from './listed-purchases';
import { type Progress, readList } from './read-list';

/** What the last update of a list has left undone. */
interface Shortcomings {
  /** Why it has ended early, or couldn't read something anew that lies on the phone. */
  readonly failure: unknown;
  /** The purchases that it couldn't bring to the phone. */
  readonly missing: readonly PurchaseNumbers[];
}

interface TicketsUpdate extends Progress, Shortcomings {
  readonly isUpdating: boolean;
}

const atRest: TicketsUpdate = { isUpdating: false, done: 0, total: 0, failure: undefined, missing: [] };

/** How the update of the tickets stands, for any list. */
export const useTicketsUpdate = create<TicketsUpdate>(() => atRest);

interface ListUpdate extends Partial<Shortcomings> {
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
  // After the phone's clock has been set back, it would wait for longer.
  if (!isForced && Math.abs(Date.now() - succeededAt) < freshFor) return;
  const theirs = updates;
  if (!useTicketsUpdate.getState().isUpdating) forgetShortcomings(theirs);
  const note = (changed: ListUpdate) => {
    theirs.set(name, changed);
    if (theirs === updates) useTicketsUpdate.setState(together(theirs));
  };
  const pages = list.isHistory ? mostPages : 15;
  const tell = (progress: Progress) => note({ running: update, progress });
  const update: Promise<void> = readList(list, { pages }, !list.isHistory, tell).then(
    ({ missing, failure }) =>
      note(missing.length === 0 && !failure ? { succeededAt: Date.now() } : { missing, failure }),
    (failure) => {
      logException(failure);
      note({ failure });
    },
  );
  note({ running: update });
  return update;
}

/** Only what is updated together is told together. */
function forgetShortcomings(lists: Map<string, ListUpdate>): void {
  for (const [name, { succeededAt = 0 }] of lists) lists.set(name, { succeededAt });
}

/** How the lists stand together that are being updated, or were last. */
function together(lists: ReadonlyMap<string, ListUpdate>): TicketsUpdate {
  const all = [...lists.values()];
  const running = all.filter((list) => list.running);
  const sumOf = (field: keyof Progress) =>
    running.reduce((sum, { progress }) => sum + (progress?.[field] ?? 0), 0);
  return {
    isUpdating: running.length > 0,
    done: sumOf('done'),
    total: sumOf('total'),
    failure: all.find(({ failure }) => failure)?.failure,
    missing: all.flatMap(({ missing = [] }) => missing),
  };
}

/**
 * What a start brings to the phone, behind the operator's data, and a login: the purchases that are new there and soon of use.
 * Each task fails as long as one of them is missing, or isn't as the service lists it.
 */
export const ticketTasks: readonly UpdateTask[] = (['journeys', 'seasonTickets'] as const).map((kind) => ({
  name: `tickets: ${kind}`,
  update: async () => {
    if (sessionStatus(session()) !== 'signedIn') return true;
    const reach = { pages: 2, until: addDays(now(), 30) };
    const { read, missing, failure } = await readList({ kind }, reach, false);
    if (missing.length > 0) throw new Error(`Missing tickets: ${missing.map(purchaseKey)}`);
    if (failure) throw failure;
    return read.length === 0;
  },
}));
