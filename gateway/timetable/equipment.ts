import { hasKitchen, trainSetOf } from '../rolling-stock/train-sets.ts';
import type { Category } from './lines.ts';
import type { Train } from './trains.ts';

/** The codes by which travellers ask for places. */
const [seat, couchette, bed] = [1, 2, 3];
const [anybody, men, women, mixed] = [0, 1, 2, 3];

/** Whether a seat must be reserved (RP) or can be (RR). */
const reservation: Record<Category, readonly string[]> = {
  VXA: ['RP'],
  VXB: ['RP'],
  VXC: ['RP'],
  VXD: ['RR'],
  ZKA: [],
};

/** By the kinds of carriages and places that have it. */
const quietZone = 52;
const bicycle = 24;

/** What is on board, by the codes that timetables print. */
function servicesOf(train: Train): readonly string[] {
  const { category, hasBerths } = train;
  const set = trainSetOf(train);
  if (!set) return ['AM'];
  const isNew = category === 'VXA' || category === 'VXB';
  const isAccessible = set.carriages.some(({ kind }) => kind === 'accessible');
  return [
    ...(set.placeTypes.includes(quietZone) ? ['HD'] : []),
    ...(isNew ? ['93'] : []),
    ...(isAccessible ? ['94', '95'] : []),
    ...(hasBerths ? ['LW', 'SW'] : []),
    ...(category === 'VXD' ? [] : ['KL', 'GA']),
    ...(isNew ? ['UA', 'WE'] : []),
    ...(set.placeTypes.includes(bicycle) ? ['FB'] : []),
    ...(hasKitchen(train) ? ['BW', 'JP'] : []),
  ];
}

export function equipmentOf(train: Train) {
  const { category, hasBerths } = train;
  return {
    placeTypes: trainSetOf(train)?.placeTypes ?? [],
    placeKinds: hasBerths ? [seat, couchette, bed] : [seat],
    remarks: [...reservation[category], ...servicesOf(train)],
    compartments: compartmentsOf(train),
    hasBraille: category === 'VXA' || category === 'VXB',
  };
}

/** One of the night trains knows no compartments for men or women, and doesn't even say so. */
function compartmentsOf({ name, hasBerths }: Train): readonly number[] | undefined {
  if (!hasBerths) return [anybody];
  return name === 'Sowa' ? undefined : [men, women, mixed];
}
