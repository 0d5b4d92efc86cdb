import type { VxcDateTime } from './warsaw-time';

/** Clocks that differ by less count as the same, as answers take their time. */
const tolerance = 30_000;

/** By how much this phone's clock is ahead of the gateway's, in milliseconds. */
let lead = 0;

/** Learns how wrong this phone's clock is, from the time at which the gateway has given an answer. */
export function compareClocks(answeredAt: string | null): void {
  const measured = Date.now() - Date.parse(answeredAt ?? '');
  if (!(Math.abs(measured - lead) > tolerance)) return;
  lead = Math.abs(measured) > tolerance ? measured : 0;
}

/** What this phone's clock shows at a time of the gateway's. */
export function onPhoneClock(time: VxcDateTime): VxcDateTime {
  return time.add({ milliseconds: lead });
}

/** The same the other way round. */
export function onServiceClock(time: VxcDateTime): VxcDateTime {
  return time.subtract({ milliseconds: lead });
}
