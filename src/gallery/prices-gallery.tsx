/*
 * Shows the headers of a journey there and back and of a journey to no particular station. Both
 * are derived from one example travel, built when the module loads, so they share its departure
 * and don't change between renders.
 */
import { now } from '#core/time/warsaw-time';
import { JourneyHeaders } from '#journey/journey-headers';
import { withDeparture } from '#travel/change-travel';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPurchase, withReturn } from '#travel/purchase';

const longName = { ...poznan, name: 'Stronie Śląskie przez Kłodzko Miasto i Lądek-Zdrój' };
const travel = withDeparture(exampleTravel(gdansk, longName), now());
const there = { kind: 'oneWay', outbound: travel } as const;
/**
 * `withReturn` works on a whole purchase, so a new one is wrapped around `there` and only its
 * journey is taken out again.
 */
const { journey } = withReturn({ ...newPurchase(now()), journey: there }, true);
/**
 * Both levels are copied, so clearing the station here leaves `travel`, which the other journey
 * was made from, as it was.
 */
const toAnywhere = { ...travel, route: { ...travel.route, toStation: undefined } };

export function PricesGallery() {
  return (
    <>
      <h2>There and back</h2>
      <JourneyHeaders journey={journey} />
      <h2>To any station</h2>
      <JourneyHeaders journey={{ kind: 'oneWay', outbound: toAnywhere }} />
    </>
  );
}
