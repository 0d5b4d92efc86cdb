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

export function equipmentOf(train: Train) {
  const { category, hasBerths } = train;
  const berths = hasBerths ? ['LW', 'SW'] : [];
  return {
    placeTypes: trainSetOf(train)?.placeTypes ?? [],
    placeKinds: hasBerths ? [seat, couchette, bed] : [seat],
    // "JP": food and drink are brought to the seat.
    remarks: [...reservation[category], ...berths, ...(hasKitchen(train) ? ['JP'] : [])],
    compartments: compartmentsOf(train),
    hasBraille: category === 'VXA' || category === 'VXB',
  };
}

/** One of the night trains knows no compartments for men or women, and doesn't even say so. */
function compartmentsOf({ name, hasBerths }: Train): readonly number[] | undefined {
  if (!hasBerths) return [anybody];
  return name === 'Sowa' ? undefined : [men, women, mixed];
}
