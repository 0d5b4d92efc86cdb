/*
 * Checks that parsed announcements fall back to Polish where the German is empty, take Ukrainian
 * from trescUA where trescUK is missing, and lose repeats, as with the works given twice.
 */
import * as v from 'valibot';
import { expect, test } from 'vitest';
import { stationAnnouncements, textsOf } from './station-announcements';

const works = { trescPL: 'Remont', trescDE: '', trescUA: 'Ремонт' };
const answer = {
  komunikatyStacyjne: [works, { trescPL: 'Autobus', trescDE: 'Bus', trescUK: 'Автобус' }, works],
};

test.each([
  { language: 'uk', texts: ['Ремонт', 'Автобус'] },
  { language: 'de', texts: ['Remont', 'Bus'] },
] as const)('announcements are told once, in $language or else in Polish', ({ language, texts }) => {
  expect(textsOf(v.parse(stationAnnouncements, answer), language)).toEqual(texts);
});
