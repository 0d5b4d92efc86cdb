import type { MappedTrain } from '#seatmap/data/seat-map-source';

/** The operator's codes of what carriages offer, as far as the app tells them apart. */
export const carriageServices = {
  firstClass: 301,
  secondClass: 302,
  bicycles: 308,
  bistro: 309,
  couchettes: 310,
  beds: 311,
  sockets: 313,
} as const;

export interface CarriageService {
  readonly code: number;
  /** The numbers of the carriages that have it. */
  readonly carriages: readonly number[];
}

/** What a train offers, and where. Sockets are nothing to look for: they are everywhere. */
export function servicesByCarriage({ carriages }: MappedTrain): readonly CarriageService[] {
  const codes = new Set(carriages.flatMap(({ services }) => services));
  codes.delete(carriageServices.sockets);
  return [...codes].map((code) => ({
    code,
    carriages: carriages.filter(({ services }) => services.includes(code)).map(({ number }) => number),
  }));
}

/** What sets a carriage apart from most others of its train, besides its classes. */
export function rareServices(train: MappedTrain, carriage: number): readonly number[] {
  const { firstClass, secondClass } = carriageServices;
  return servicesByCarriage(train)
    .filter(({ code }) => code !== firstClass && code !== secondClass)
    .filter(({ carriages }) => carriages.includes(carriage) && carriages.length <= train.carriages.length / 2)
    .map(({ code }) => code);
}

/** Writes numbers in short: "2, 5–7". Which ones follow one another the whole train tells, as its numbers may have gaps. */
export function numberRanges(numbers: readonly number[], { carriages }: MappedTrain): string {
  const ranges: number[][] = [[]];
  for (const { number } of carriages.toSorted((one, other) => one.number - other.number)) {
    if (numbers.includes(number)) ranges.at(-1)?.push(number);
    else ranges.push([]);
  }
  return ranges
    .flatMap((range) => (range.length > 2 ? [`${range[0]}–${range.at(-1)}`] : range.map(String)))
    .join(', ');
}
