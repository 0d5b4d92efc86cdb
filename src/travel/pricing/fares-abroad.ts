import { offerCodesAbroad } from '#records/offers/offer-codes';
import { findLine, type PriceChoice, type PriceLine } from '#records/price-line';
import { placeKindCodes } from '#records/trains/place';

/** The terms of a ticket abroad, with what a place costs by them in each class that has them. */
export interface Fare extends Omit<PriceChoice, 'travelClass'> {
  readonly lines: readonly PriceLine[];
}

const { saver, dayTrains, nightTrains, bothWays } = offerCodesAbroad;
const offers = [saver, dayTrains, nightTrains, bothWays];

/** Flexible, not at all, and in part. */
const flexibilities = [1, 3, 2];

/** Berths are sold in second class only. */
const places = [
  { placeKind: placeKindCodes.seat, classes: [1, 2] },
  { placeKind: placeKindCodes.couchette, classes: [2] },
  { placeKind: placeKindCodes.bed, classes: [2] },
];

/** The fares of a journey abroad in the order in which they are offered: seats first, and by their offers. */
export function faresAbroad(prices: readonly PriceLine[]): readonly Fare[] {
  const existing = prices.filter(({ priceType }) => priceType !== 0);
  return places
    .flatMap(({ placeKind, classes }) =>
      offers.flatMap((offer) =>
        flexibilities.map((flexibility) => {
          const terms = { placeKind, offer, flexibility };
          const inClass = (travelClass: number) => findLine(existing, { ...terms, travelClass }) ?? [];
          return { ...terms, lines: classes.flatMap(inClass) };
        }),
      ),
    )
    .filter(({ lines }) => lines.length > 0);
}

/** Whether a ticket is for the way there and the way back together. */
export function isForBothWays(line: Pick<PriceChoice, 'offer'> | undefined): boolean {
  return line?.offer === bothWays;
}
