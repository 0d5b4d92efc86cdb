import { takeRoad } from '#core/navigation/roads';
import { openRoom } from '#core/navigation/rooms';
import { screenOfNow } from '#core/navigation/screens';
import type { PriceLine } from '#records/price-line';
import type { SeasonTravel } from '#travel/travel';

/** Leads from a complete form to the paid ticket. Whose session has ended logs in on the way; for somebody else the form has closed. */
export async function buySeasonTicket(compose: () => SeasonTravel, line: PriceLine): Promise<void> {
  const isOpen = screenOfNow();
  while (isOpen()) {
    const journey = { kind: 'oneWay', outbound: compose() } as const;
    const end = await takeRoad('buyJourney', journey, { there: line, back: undefined }, [], () => {});
    if (end !== 'signedOut' || !(await openRoom('LoginScreen', {}))) return;
  }
}
