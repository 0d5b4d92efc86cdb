/** By which numbers the sale service knows the offers for single journeys. */
export const offerCodes = { regular: 1, family: 4, group: 14, bigFamily: 15 } as const;

/** Abroad the same numbers mean other offers. Until a price has been chosen, nobody knows which it will be. */
export const offerCodesAbroad = { unknown: 0, bothWays: 1, dayTrains: 2, nightTrains: 3, saver: 4 } as const;

/** Whether a ticket abroad is for the way there and the way back together. */
export function isForBothWays(fare: { readonly offer: number } | undefined): boolean {
  return fare?.offer === offerCodesAbroad.bothWays;
}

/** What comes along with a traveller is sold by offers of its own. */
export const luggageOfferCodes = { bike: 603, dog: 10, guideDog: 9998, baggage: 630 } as const;

/** The operator's own card, which is sold as a season ticket. */
export const cardOfferCode = 9999;

/** By which offer a season ticket was sold. One that names none is the operator's card. */
export function seasonOfferCodeOf({ offerCode }: { readonly offerCode: number }): number {
  return offerCode || cardOfferCode;
}

/** Monthly tickets, for one way and for both. */
export const monthlyOfferCodes = { oneWay: 36, bothWays: 37 } as const;

const staffOfferCodes: readonly number[] = [832, 833];
const alwaysSoldCodes: readonly number[] = [150, 188];

/** The season offers that the app tells apart. */
export const seasonOfferCodes: readonly number[] = [
  ...[32, 33, 42, 43, 58, 59],
  ...Object.values(monthlyOfferCodes),
  ...alwaysSoldCodes,
  ...staffOfferCodes,
  cardOfferCode,
];

/** Whether an offer is for railway staff. Its tickets are good for a calendar year. */
export function isForRailwayStaff(code: number): boolean {
  return staffOfferCodes.includes(code);
}

/** Whether a season offer can be bought on any day. */
export function isAlwaysSold(code: number): boolean {
  return alwaysSoldCodes.includes(code);
}
