import type { Category } from './lines.ts';
import type { Train } from './trains.ts';

/** The codes by which travellers ask for places. */
const [seat, couchette, bed] = [1, 2, 3];
const [inCompartment, inOpenCarriage, tableInCompartment, familyCompartment, business] = [1, 2, 3, 4, 5];
const [wheelchair, bicycle, table, familyZone, silent, companion] = [6, 24, 50, 51, 52, 53];
const [anybody, men, women, mixed] = [0, 1, 2, 3];

/** Couchettes for four and for six, beds for one, two and three, and a single with a shower. */
const berths = [13, 14, 101, 102, 103, 108];

interface Equipment {
  placeTypes: readonly number[];
  /** Whether a seat must be reserved (RP) or can be (RR). */
  reservation: readonly string[];
  hasSeatMap: boolean;
  hasBraille: boolean;
}

const equipment: Record<Category, Equipment> = {
  VXA: {
    placeTypes: [inOpenCarriage, business, table, familyZone, silent, wheelchair, companion],
    reservation: ['RP'],
    hasSeatMap: true,
    hasBraille: true,
  },
  VXB: {
    placeTypes: [inOpenCarriage, table, familyZone, silent, wheelchair, companion, bicycle],
    reservation: ['RP'],
    hasSeatMap: true,
    hasBraille: true,
  },
  VXC: {
    placeTypes: [
      inCompartment,
      inOpenCarriage,
      tableInCompartment,
      familyCompartment,
      wheelchair,
      companion,
      bicycle,
    ],
    reservation: ['RP'],
    hasSeatMap: true,
    hasBraille: false,
  },
  VXD: {
    placeTypes: [inCompartment, inOpenCarriage, bicycle],
    reservation: ['RR'],
    hasSeatMap: false,
    hasBraille: false,
  },
  ZKA: { placeTypes: [], reservation: [], hasSeatMap: false, hasBraille: false },
};

export function equipmentOf({ category, hasBerths }: Train) {
  const { reservation, placeTypes, ...rest } = equipment[category];
  return {
    ...rest,
    placeTypes: hasBerths ? [...placeTypes, ...berths] : placeTypes,
    placeKinds: hasBerths ? [seat, couchette, bed] : [seat],
    remarks: hasBerths ? [...reservation, 'LW', 'SW'] : reservation,
    compartments: hasBerths ? [men, women, mixed] : [anybody],
  };
}
