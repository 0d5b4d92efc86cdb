/*
 * Flattens a nested record of locations into one entry for each pair of kind and location. Seats
 * have their own codes 1 to 3, while couchettes and beds share 4 to 6.
 */
import type { ReferenceTable } from './reference-table.ts';
import { descriptions, type Texts } from './texts.ts';

/**
 * Stands under code 0 in every kind, so a code identifies a location only together with its kind.
 */
const anywhere: Texts = { PL: 'dowolnie', EN: 'anywhere', DE: 'egal wo', UA: 'будь-де', RU: 'где угодно' };
const lower: Texts = { PL: 'na dole', EN: 'lower berth', DE: 'unten', UA: 'нижнє', RU: 'нижнее' };
/**
 * For berths, between lower and upper. The middle seat has a text and a code of its own.
 */
const middle: Texts = {
  PL: 'pośrodku',
  EN: 'middle berth',
  DE: 'in der Mitte',
  UA: 'середнє',
  RU: 'среднее',
};
const upper: Texts = { PL: 'na górze', EN: 'upper berth', DE: 'oben', UA: 'верхнє', RU: 'верхнее' };

/** Where a place lies: by its kind of place, then by its code. */
const locations: Record<number, Record<number, Texts>> = {
  1: {
    0: anywhere,
    1: { PL: 'przy oknie', EN: 'window', DE: 'am Fenster', UA: 'біля вікна', RU: 'у окна' },
    2: { PL: 'przy korytarzu', EN: 'aisle', DE: 'am Gang', UA: 'біля проходу', RU: 'у прохода' },
    3: { PL: 'pośrodku', EN: 'middle', DE: 'in der Mitte', UA: 'посередині', RU: 'посередине' },
  },
  2: { 0: anywhere, 4: lower, 5: middle, 6: upper },
  3: { 0: anywhere, 4: lower, 5: middle, 6: upper },
};

export const placeLocations = {
  method: 'pobierzUsytuowanie',
  answerKey: 'usytuowania',
  entries: Object.entries(locations).flatMap(([kind, byCode]) => {
    // Object keys arrive as strings, so both are turned back into numbers: kind '2' with code '4'
    // gives kod 4 and rodzajMiejscaKod 2.
    return Object.entries(byCode).map(([code, name]) => ({
      kod: Number(code),
      rodzajMiejscaKod: Number(kind),
      opisy: descriptions({ nazwa: name }),
    }));
  }),
} satisfies ReferenceTable;
