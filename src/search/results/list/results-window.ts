import { isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';

/** The connections of a day that are on screen: from `start` up to, but not including, `end`. */
export interface ResultsWindow {
  readonly start: number;
  readonly end: number;
  /** Whether the traveller has asked for earlier connections until there were no more. */
  readonly reachedFirst: boolean;
}

/** How many connections are shown at first, and how many each button adds. */
const step = 4;

/** Where a list opens: at either end of the day, or at the first connection from a time on. */
export type WindowOpening = 'first' | 'last' | VxcDateTime;

export function openWindow(connections: readonly Connection[], opening: WindowOpening): ResultsWindow {
  const start = startFor(connections, opening);
  return fitWindow({ start, end: start + step, reachedFirst: false }, connections.length);
}

/** The same window, and all from there to a connection of the list. */
export function reaching(window: ResultsWindow, place: number): ResultsWindow {
  if (place < 0) return window;
  return { ...window, start: Math.min(window.start, place), end: Math.max(window.end, place + 1) };
}

function startFor(connections: readonly Connection[], opening: WindowOpening): number {
  if (opening === 'first') return 0;
  if (opening === 'last') return connections.length;
  const found = connections.findIndex(({ departure }) => !isBefore(departure, opening));
  return found < 0 ? connections.length : found;
}

/** The same window over a list that has become longer or shorter. It shows four connections wherever there are four. */
export function fitWindow(window: ResultsWindow, count: number): ResultsWindow {
  const start = Math.max(0, Math.min(window.start, count - step));
  const end = Math.min(count, Math.max(window.end, start + step));
  return { ...window, start, end };
}

export function withEarlier(window: ResultsWindow): ResultsWindow {
  const start = Math.max(0, window.start - step);
  return { ...window, start, reachedFirst: start === 0 };
}

export function withLater(window: ResultsWindow, count: number): ResultsWindow {
  return { ...window, end: Math.min(count, window.end + step) };
}

export function showsWholeDay({ start, end }: ResultsWindow, count: number): boolean {
  return end - start === count;
}

/**
 * What stands above the connections: the way to earlier ones or, once there are none, to the day before. On a day that no
 * other comes before, the first connection is the end.
 */
export function aboveWindow(
  { start, reachedFirst }: ResultsWindow,
  { hasDayBefore }: { hasDayBefore: boolean },
): 'earlier' | 'previousDay' | undefined {
  if (start > 0) return 'earlier';
  if (!hasDayBefore) return undefined;
  return reachedFirst ? 'previousDay' : 'earlier';
}

/** What stands below them. */
export function belowWindow(
  { end }: ResultsWindow,
  count: number,
  { hasDayAfter }: { hasDayAfter: boolean },
): 'later' | 'nextDay' | undefined {
  if (end < count) return 'later';
  return hasDayAfter ? 'nextDay' : undefined;
}
