import type { Category } from './lines.ts';
import type { Train } from './trains.ts';

/** The codes by which travellers ask for places. */
const [seat, couchette, bed] = [1, 2, 3];
const [silent, wheelchair, bicycle] = [52, 6, 24];
const [anybody, men, women, mixed] = [0, 1, 2, 3];

interface Equipment {
  placeTypes: readonly number[];
  /** Whether a seat must be reserved (RP) or can be (RR). */
  reservation: readonly string[];
  hasSeatMap: boolean;
  hasBraille: boolean;
}

const equipment: Record<Category, Equipment> = {
  VXA: { placeTypes: [silent, wheelchair], reservation: ['RP'], hasSeatMap: true, hasBraille: true },
  VXB: { placeTypes: [silent, wheelchair, bicycle], reservation: ['RP'], hasSeatMap: true, hasBraille: true },
  VXC: { placeTypes: [wheelchair, bicycle], reservation: ['RP'], hasSeatMap: true, hasBraille: false },
  VXD: { placeTypes: [bicycle], reservation: ['RR'], hasSeatMap: false, hasBraille: false },
  ZKA: { placeTypes: [], reservation: [], hasSeatMap: false, hasBraille: false },
};

export function equipmentOf({ category, hasBerths }: Train) {
  const { reservation, ...rest } = equipment[category];
  return {
    ...rest,
    placeKinds: hasBerths ? [seat, couchette, bed] : [seat],
    remarks: hasBerths ? [...reservation, 'LW', 'SW'] : reservation,
    compartments: hasBerths ? [men, women, mixed] : [anybody],
  };
}
