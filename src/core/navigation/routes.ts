/** The main places of the app. Each can be opened by its address; going to one replaces all that was open. */
export const places = [
  '/buy',
  '/tickets',
  '/account',
  '/mgastrel',
  '/travel-profiles',
  '/ticket-hunters',
  '/login',
] as const;
export type Place = (typeof places)[number];

export function placeOf(address: string): Place {
  return places.find((place) => place === address) ?? '/buy';
}
