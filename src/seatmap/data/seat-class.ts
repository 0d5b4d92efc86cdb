import type { MappedTrain } from './seat-map-source';

/** Carriages with seats of both classes: which of them are first class, from one number to another. */
const mixedCarriages = [
  { vehicle: 'VT161', carriage: 2, firstClass: [[11, 55]] },
  {
    vehicle: 'VT84',
    carriage: 3,
    firstClass: [
      [11, 16],
      [21, 26],
    ],
  },
] as const;

/** The class that a seat belongs to; nothing where one can't know it, as in a carriage that has both. */
export function seatClass(
  { vehicle, carriages }: MappedTrain,
  carriage: number,
  seat: number,
): number | undefined {
  const mixed = mixedCarriages.find((one) => one.vehicle === vehicle && one.carriage === carriage);
  if (mixed) return mixed.firstClass.some(([from, to]) => seat >= from && seat <= to) ? 1 : 2;
  const classes = carriages.find(({ number }) => number === carriage)?.classes.filter(Boolean) ?? [];
  return classes.length === 1 ? classes[0] : undefined;
}
