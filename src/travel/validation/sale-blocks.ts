import type { VxcDateTime } from '#core/time/warsaw-time';
import type { Journey } from '#travel/journey';

/** Why the chosen trains can't be bought, in the traveller's words. The clock counts for both ways. */
export function saleBlocks(_journey: Journey, _now: VxcDateTime): readonly string[] {
  return [];
}
