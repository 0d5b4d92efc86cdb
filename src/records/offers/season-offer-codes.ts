/** The season offers that the app tells apart. */
export const seasonOfferCodes: readonly number[] = [32, 33, 36, 37, 42, 43, 58, 59, 150, 188, 832, 833, 9999];

/** Whether an offer is for railway staff. Its tickets are good for a calendar year. */
export function isForRailwayStaff(code: number): boolean {
  return code === 832 || code === 833;
}
