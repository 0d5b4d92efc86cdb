import * as v from 'valibot';
import { expect, test } from 'vitest';
import { isForeignStation, station } from './station';

const krakow = {
  kod: 40,
  kodEPA: 5150040,
  kodEVA: 5100040,
  typ: 0,
  nazwa: 'Kraków Główny',
  dlugoscGeograficzna: '19.9475',
  szerokoscGeograficzna: '50.0677',
  kodAglomeracji: 2,
  wymianaAglomeracja: 1,
  aktualizacjaData: '2026-09-14 03:00:00.000',
};

test('a station is named by its short code at home and by its EVA code abroad', () => {
  const polish = v.parse(station, krakow);
  expect(polish).toMatchObject({ code: { kind: 'ibnr', value: 40 }, longitude: 19.9475, latitude: 50.0677 });
  expect(polish.slug).toBe('Krakow GlownyKrakow Glowny');
  expect(isForeignStation(polish)).toBe(false);

  const { nazwa, kodAglomeracji, wymianaAglomeracja } = krakow;
  const foreign = v.parse(station, { kodEVA: 8000261, nazwa, kodAglomeracji, wymianaAglomeracja });
  expect(foreign).toMatchObject({ code: { kind: 'eva', value: 8000261 }, type: 'station', longitude: 0 });
  expect(isForeignStation(foreign)).toBe(true);
});

test('a missing field is named', () => {
  expect(() => v.parse(station, { nazwa: 'Kraków Główny' })).toThrow('kodAglomeracji');
});

test.each([
  [{ nazwa: null }, 'Expected string'],
  [{ dlugoscGeograficzna: '19,9' }, '19,9'],
  [{ typ: 1, kodEVA: 0 }, 'Metastations must have evaCode'],
  [{ typ: 2, kodEVA: 510 }, 'Metastations must have evaCode'],
])('an entry with %j is refused', (fields, reason) => {
  expect(() => v.parse(station, { ...krakow, ...fields })).toThrow(reason);
});
