import type { PriceChoice } from '#records/price-line';
import { type PlacesType, placeTypeCodes } from '#records/trains/place';
import { travelsOf } from '#travel/journey';
import { changeTravel, type Purchase, type Way } from '#travel/purchase';
import type { AdditionalTicket, Travel } from '#travel/travel';
import { withAdmittedLuggage, withoutBikes } from './additional-tickets';
import { hasPlaces, wishedPlaces, withPlaces } from './places';

/** Takes another class or fare, or none, and gives up what that doesn't admit, if need be on the other way too. */
export function withPriceChoice(
  purchase: Purchase,
  way: Way,
  priceLine: PriceChoice | undefined,
  types: readonly PlacesType[],
): Purchase {
  const changed = changeTravel(purchase, way, (travel) => {
    const priced = { ...travel, priceLine };
    if (!priceLine) return priced;
    const wished = wishedPlaces(travel).filter((code) => hasPlaces(priceLine, code, types));
    const hasBikePlaces = hasPlaces(priceLine, placeTypeCodes.bicycle, types);
    return withPlaces(hasBikePlaces ? priced : withoutBikes(priced), wished);
  });
  return { ...changed, journey: withAdmittedLuggage(changed.journey) };
}

/** What was chosen before a change, and isn't there any more. */
export interface Losses {
  readonly places: readonly number[];
  readonly tickets: readonly AdditionalTicket[];
}

export function lossesOf(before: Purchase, after: Purchase): Losses {
  const left = travelsOf(after.journey);
  const lostBy = <Chosen>(chosenFor: (travel: Travel) => readonly Chosen[]) =>
    travelsOf(before.journey).flatMap((travel, way) => {
      const kept = left[way] ? chosenFor(left[way]) : [];
      return chosenFor(travel).filter((chosen) => !kept.includes(chosen));
    });
  return {
    // That of a bicycle goes with it.
    places: lostBy(wishedPlaces).filter((code) => code !== placeTypeCodes.bicycle),
    tickets: lostBy(({ additionalTickets }) => additionalTickets),
  };
}
