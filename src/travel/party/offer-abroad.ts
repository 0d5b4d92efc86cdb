import { now } from '#core/time/warsaw-time';
import { type InternationalOffer, internationalOffer } from '#records/offers/offer';
import { isForBothWays, offerCodesAbroad } from '#records/offers/offer-codes';
import type { InternationalTravel } from '#travel/travel';
import { offerFits } from '#travel/validation/offer-rules';

/** The offer whose terms hold: that of a ticket for both ways, or else the one for the trains of the connection. */
export function offerAbroad(travel: InternationalTravel): InternationalOffer {
  const { nightTrains, dayTrains, bothWays } = offerCodesAbroad;
  if (isForBothWays(travel.priceLine)) return internationalOffer(bothWays);
  const fitting = [nightTrains, dayTrains]
    .map(internationalOffer)
    .find((offer) => offerFits({ ...travel, offer }, now()));
  return fitting ?? internationalOffer(bothWays);
}
