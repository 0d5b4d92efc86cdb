import type { CarriagePlace } from '../carriage-plan.ts';
import { walled } from './compartments.ts';
import type { Section } from './section.ts';
import { sign, symbol } from './symbols.ts';
import type { Zone } from './zones.ts';

type Level = 'lower' | 'middle' | 'upper';

/** As one sees them from the door: the last digit of the first number on each level, and where it is drawn. */
const levels: Record<Level, { ending: number; y: number }> = {
  lower: { ending: 1, y: 108 },
  middle: { ending: 3, y: 60 },
  upper: { ending: 5, y: 12 },
};
const twoLevels: readonly Level[] = ['lower', 'upper'];
const threeLevels: readonly Level[] = ['lower', 'middle', 'upper'];

interface Berths {
  kind: 2 | 3;
  type: number;
  levels: readonly Level[];
  /** From left to right: where each column of them begins. */
  columns: readonly number[];
}

function berths(compartment: number, { kind, type, levels: used, columns }: Berths): CarriagePlace[] {
  return used.flatMap((level) =>
    columns.map((x, column) => ({
      number: compartment * 10 + levels[level].ending + column,
      kind,
      travelClass: 2,
      type,
      x,
      y: levels[level].y,
      facing: 'N',
    })),
  );
}

export function levelOf({ y }: CarriagePlace): Level | undefined {
  return threeLevels.find((level) => levels[level].y === y);
}

/** For the person who looks after the travellers at night. */
export const attendant = walled(88, { scenery: symbol('attendant', 6, 13) });

const [couchettesForFour, couchettesForSix] = [13, 14];

export function couchettes(compartment: number, { inAll, zone }: { inAll: 4 | 6; zone?: Zone }): Section {
  return walled(118, {
    places: berths(compartment, {
      kind: 2,
      type: inAll === 6 ? couchettesForSix : couchettesForFour,
      levels: inAll === 6 ? threeLevels : twoLevels,
      columns: [5, 73],
    }),
    scenery: `${symbol('ladder', 51, 13)}${zone ? sign(zone, 59, 128) : ''}`,
    zone,
  });
}

/** By the number of beds in a compartment. */
const beds = {
  1: { type: 101, levels: ['lower'] },
  2: { type: 102, levels: twoLevels },
  3: { type: 103, levels: threeLevels },
} as const;

/** By the window, where nobody lies above. */
const armchair = `${symbol('guest', 4, 15)}<rect class="table" x="35" y="13" width="16" height="34" rx="5"/>`;

/** Beds above each other, and a washbasin. */
export function bedroom(compartment: number, { inAll }: { inAll: 1 | 2 | 3 }): Section {
  return walled(92, {
    places: berths(compartment, { kind: 3, ...beds[inAll], columns: [5] }),
    scenery: `${symbol('basin', 56, 13)}${inAll > 1 ? symbol('ladder', 50, 46) : armchair}`,
  });
}

/** Two beds above each other on both sides. */
export function bedroomForFour(compartment: number): Section {
  return walled(130, {
    places: berths(compartment, { kind: 3, type: 104, levels: twoLevels, columns: [5, 85] }),
    scenery: `${symbol('basin', 50, 13)}${symbol('ladder', 57, 46)}`,
  });
}

/** With a toilet and a shower of its own. */
export function suite(compartment: number, { inAll }: { inAll: 1 | 2 }): Section {
  return walled(150, {
    places: berths(compartment, {
      kind: 3,
      type: inAll === 1 ? 108 : 109,
      levels: inAll === 1 ? ['lower'] : twoLevels,
      columns: [5],
    }),
    scenery: `${symbol('bathroom', 92, 13)}${inAll > 1 ? symbol('ladder', 50, 13) : symbol('guest', 37, 15)}
      <rect class="table" x="68" y="13" width="20" height="34" rx="5"/>`,
  });
}
