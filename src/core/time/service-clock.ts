import type { VxcDateTime } from './warsaw-time';

/** Clocks that differ by less count as the same, in milliseconds. */
const tolerance = 30_000;

/** By how much this phone's clock is ahead of the gateway's, in milliseconds. */
let lead = 0;

/**
 * Learns how wrong this phone's clock is, from the time at which the gateway has given an answer. That lies between the question
 * and now, which may be minutes where the phone has slept meanwhile.
 */
export function compareClocks(answeredAt: string | null, askedAt: number): void {
  const time = Date.parse(answeredAt ?? '');
  const least = askedAt - time;
  const most = Date.now() - time;
  if (Number.isNaN(time) || (lead >= least - tolerance && lead <= most + tolerance)) return;
  lead = Math.min(Math.max(0, least), most);
}

/** What this phone's clock shows at a time of the gateway's. */
export function onPhoneClock(time: VxcDateTime): VxcDateTime {
  return time.add({ milliseconds: lead });
}

/** The same the other way round. */
export function onServiceClock(time: VxcDateTime): VxcDateTime {
  return time.subtract({ milliseconds: lead });
}

/** What the gateway's clock shows now, in milliseconds since 1970. */
export function serviceNow(): number {
  return Date.now() - lead;
}
