import { now } from '#core/time/warsaw-time';
import { type InternationalOffer, internationalOffer } from '#records/offers/offer';
import type { InternationalTravel } from '#travel/travel';
import { offerFits } from '#travel/validation/offer-rules';

const [regular, dayTrains, nightTrains] = [1, 2, 3].map(internationalOffer) as [
  InternationalOffer,
  InternationalOffer,
  InternationalOffer,
];

/** The offer whose terms hold on the trains of the connection. */
export function offerAbroad(travel: InternationalTravel): InternationalOffer {
  const fitting = [nightTrains, dayTrains].find((offer) => offerFits({ ...travel, offer }, now()));
  return fitting ?? regular;
}
