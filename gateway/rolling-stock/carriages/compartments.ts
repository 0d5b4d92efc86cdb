import type { CarriagePlace } from '../carriage-plan.ts';
import { room, type Section, sideBySide } from './section.ts';
import { sign, symbol } from './symbols.ts';
import { type Zone, zones } from './zones.ts';

const [ordinary, atTable, business] = [1, 3, 5];

/** Where six sit three by three, and where four sit around a table. */
const rows = { 6: [12, 60, 108], 4: [24, 90] };

interface Compartment {
  /** The number of its first seat. */
  first: number;
  travelClass: 1 | 2;
  zone?: Zone;
}

/** Six seats, three by three. */
export function compartment({ first, travelClass, zone }: Compartment): Section {
  const length = travelClass === 1 ? 130 : 118;
  const middle = length / 2;
  return walled(length, {
    places: seats(length, rows[6], { first, travelClass, type: zone ? zones[zone].inCompartment : ordinary }),
    scenery: `<rect class="table" x="${middle - 11}" y="12" width="22" height="30" rx="5"/>
      ${zone ? sign(zone, middle, 128) : ''}`,
    zone,
  });
}

/** Four seats around one large table. */
export function tableCompartment({ first, travelClass }: Compartment): Section {
  return walled(130, {
    places: seats(130, rows[4], { first, travelClass, type: atTable }),
    scenery: '<rect class="table" x="51" y="16" width="28" height="124" rx="5"/>',
  });
}

/** Four armchairs and a desk between them. */
export function businessCompartment({ first }: { first: number }): Section {
  return walled(146, {
    places: seats(146, rows[4], { first, travelClass: 1, type: business }),
    scenery: '<rect class="table" x="56" y="16" width="34" height="124" rx="5"/>',
  });
}

function seats(
  length: number,
  rowsOfSeats: readonly number[],
  { first, travelClass, type }: { first: number; travelClass: 1 | 2; type: number },
): CarriagePlace[] {
  return rowsOfSeats.flatMap((y, row) => [
    { number: first + 2 * row, kind: 1, travelClass, type, x: 5, y, facing: 'R' },
    { number: first + 2 * row + 1, kind: 1, travelClass, type, x: length - 45, y, facing: 'L' },
  ]);
}

/** What stands between two walls, with a door to the corridor below. */
export function walled(
  length: number,
  { places = [], scenery, zone }: { places?: CarriagePlace[]; scenery: string; zone?: Zone | undefined },
): Section {
  const middle = length / 2;
  return {
    length,
    places,
    scenery: `${zone ? `<path class="${zone}" d="M0 9h${length}v147H0z"/>` : ''}
      <path class="wall" d="M0 10v146h${middle - 17}M${middle + 17} 156H${length}V10"/>
      <path class="glass" d="M${middle - 15} 156h30"/>
      <path class="window" d="M20 6h${length - 40}M14 202h${length - 28}"/>
      ${scenery}`,
  };
}

/** One room after the other, with a corridor along them. */
export function alongCorridor(...rooms: readonly Section[]): Section {
  const all = sideBySide(...rooms);
  return {
    ...all,
    scenery: `<rect class="aisle" x="2" y="168" width="${all.length - 4}" height="24" rx="6"/>${all.scenery}`,
  };
}

export const toiletByCorridor = room(62, symbol('toilet', 5, 11));
