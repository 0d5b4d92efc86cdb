import type { CarriagePlace } from '../carriage-plan.ts';
import type { Section } from './section.ts';
import { sign, symbol } from './symbols.ts';

const [wheelchair, bicycle, carer] = [6, 24, 53];

/** Room for two wheelchairs with a carer beside each, and for three bicycles whose owners sit next to them. */
export const accessibleArea: Section = {
  length: 224,
  places: [
    place(11, wheelchair, 122, 11),
    place(12, carer, 122, 52),
    place(13, wheelchair, 174, 11),
    place(14, carer, 174, 52),
    ...bicyclePlaces(3, 68),
  ],
  scenery: `${symbol('wideToilet', 4, 11)}${sign('wheelchair', 66, 72, 24)}${symbol('rack', 4, 117)}
    <rect class="care" x="119" y="8" width="46" height="46" rx="6"/>
    <rect class="care" x="171" y="8" width="46" height="46" rx="6"/>
    <path class="window" d="M126 6h32M178 6h32"/>
    ${bicycleStand(3, 68)}`,
};

function place(number: number, type: number, x: number, y: number): CarriagePlace {
  return { number, kind: 1, travelClass: 2, type, x, y, facing: 'R' };
}

/** Room for two more by the entrance. */
export const bicycleArea: Section = {
  length: 104,
  places: bicyclePlaces(2, 8),
  scenery: `${symbol('rack', 48, 11)}${bicycleStand(2, 8)}`,
};

function bicyclePlaces(count: number, x: number): CarriagePlace[] {
  return Array.from({ length: count }, (_, index) => ({
    number: 101 + index,
    kind: 1,
    travelClass: 2,
    type: bicycle,
    x: x + 46 * index,
    y: 157,
    facing: 'U',
  }));
}

function bicycleStand(count: number, x: number): string {
  const stands = Array.from({ length: count }, (_, index) => {
    return `<rect class="care" x="${x - 2 + 46 * index}" y="155" width="44" height="44" rx="6"/>`;
  });
  return `${stands.join('')}${sign('bicycle', x + 23 * count - 3, 136, 26)}
    <path class="window" d="M${x + 4} 202h${46 * count - 14}"/>`;
}
