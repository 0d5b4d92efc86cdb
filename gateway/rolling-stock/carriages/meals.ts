import { room, type Section, sideBySide } from './section.ts';
import { sign, symbol } from './symbols.ts';

/** Guests sit here for their meal: nobody can book these chairs. */
const table = (y: number) => `${symbol('guest', 2, y + 3)}${symbol('guest', 2, y + 41)}
  <rect class="table" x="33" y="${y}" width="26" height="74" rx="5"/>
  <g transform="translate(92) scale(-1 1)">${symbol('guest', 2, y + 3)}${symbol('guest', 2, y + 41)}</g>`;
const windows = '<path class="window" d="M12 6h68M12 202h68"/>';
const tables = room(92, `${table(15)}${table(120)}${windows}`);
const lastTable = room(92, `${table(15)}<path class="window" d="M12 6h68"/>`);

/** One stands here with a coffee. */
const standing = room(
  60,
  `<circle class="table" cx="30" cy="44" r="17"/><circle class="table" cx="30" cy="164" r="17"/>
  <path class="window" d="M10 6h40M10 202h40"/>`,
);
const lastStanding = room(
  60,
  '<circle class="table" cx="30" cy="44" r="17"/><path class="window" d="M10 6h40"/>',
);

const barAndKitchen = room(
  344,
  `${symbol('bar', 4, 11)}${symbol('kitchen', 56, 11)}
  <path class="window" d="M100 6h60M220 6h60M40 202h68M132 202h68M224 202h68"/>`,
);

/** Tables for meals, a bar, and a kitchen that the aisle leads around. */
export const restaurant = aroundKitchen(tables, tables, lastTable);

/** A bar to stand at, and the same kitchen. */
export const bar = aroundKitchen(standing, standing, lastStanding);

function aroundKitchen(...guests: readonly Section[]): Section {
  const { length, places, scenery } = sideBySide(...guests, barAndKitchen);
  const turn = length - barAndKitchen.length;
  return {
    length,
    places,
    scenery: `<path class="aisle" d="M6 94h${turn - 10}a4 4 0 0 1 4 4v70h${length - turn - 6}a6 6 0 0 1 6 6v12a6 6 0 0 1-6 6H${turn - 18}a6 6 0 0 1-6-6v-72H6a4 4 0 0 1-4-4v-12a4 4 0 0 1 4-4z"/>
      ${scenery}${sign('food', Math.round(turn / 2), 104)}`,
  };
}
