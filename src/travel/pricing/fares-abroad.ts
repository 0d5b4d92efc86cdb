import { isForBothWays, offerCodesAbroad } from '#records/offers/offer-codes';
import { findLine, type PriceChoice, type PriceLine } from '#records/price-line';
import { placeKindCodes } from '#records/trains/place';

/** The terms of a ticket abroad, with what a place costs by them in each class that has them. */
export interface Fare extends Omit<PriceChoice, 'travelClass'> {
  readonly lines: readonly PriceLine[];
}

const { saver, dayTrains, nightTrains, bothWays } = offerCodesAbroad;
const offers = [saver, dayTrains, nightTrains, bothWays];

/** Not at all, in part, and flexible. */
const flexibilities = [3, 2, 1];

/** Berths are sold in second class only. */
const places = [
  { placeKind: placeKindCodes.seat, classes: [1, 2] },
  { placeKind: placeKindCodes.couchette, classes: [2] },
  { placeKind: placeKindCodes.bed, classes: [2] },
];

/** The fares of a journey abroad: seats before berths, those for one way before those for both, and the cheapest first. */
export function faresAbroad(prices: readonly PriceLine[]): readonly Fare[] {
  const existing = prices.filter(({ priceType }) => priceType !== 0);
  return places.flatMap(({ placeKind, classes }) =>
    offers
      .flatMap((offer) =>
        flexibilities.map((flexibility) => {
          const terms = { placeKind, offer, flexibility };
          const inClass = (travelClass: number) => findLine(existing, { ...terms, travelClass }) ?? [];
          return { ...terms, lines: classes.flatMap(inClass) };
        }),
      )
      .filter(({ lines }) => lines.length > 0)
      .toSorted(
        (one, other) =>
          Number(isForBothWays(one)) - Number(isForBothWays(other)) || leastPrice(one) - leastPrice(other),
      ),
  );
}

/** What is sold out has no price, and comes last. */
function leastPrice({ lines }: Fare): number {
  const amounts = lines.map(({ price }) => price.gross).filter((gross) => gross > 0);
  return amounts.length > 0 ? Math.min(...amounts) : Number.MAX_VALUE;
}
