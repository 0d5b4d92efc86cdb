/*
 * Checks how the nearest station is picked and how a refused position is reported. The stations
 * are parsed with the schema of the records, so `nearestTo` gets them in that form.
 */
import * as v from 'valibot';
import { afterEach, expect, test, vi } from 'vitest';
import { currentPosition } from '#platform/position';
import { station } from '#records/stations/station';
import { nearestTo } from './nearest-station';

/**
 * Two places share their coordinates, so the order of this list decides which of them is found.
 */
const places = [
  ['Warszawa Centralna', '52.2288', '21.0033'],
  ['Kraków Główny', '50.0677', '19.9474'],
  ['Kraków', '50.0677', '19.9474'],
  ['Świnoujście', '53.9076', '14.2735'],
  ['Suwałki', '54.1036', '22.9497'],
] as const;

const stations = places.map(([nazwa, szerokoscGeograficzna, dlugoscGeograficzna], place) => {
  const position = { szerokoscGeograficzna, dlugoscGeograficzna };
  return v.parse(station, { kod: place + 1, nazwa, ...position, kodAglomeracji: 0, wymianaAglomeracja: 0 });
});

// From 53.95, 20.6 Suwałki lies 2.35 degrees to the east, which at this latitude is as long as
// about 1.4 to the north. Warszawa, 1.72 to the south, would win if degrees were compared as they
// are.
test.each([
  ['in Łódź', 51.7687, 19.4569, 'Warszawa Centralna'],
  // A degree to the east is shorter than one to the north.
  ['between two, one of them to the east', 53.95, 20.6, 'Suwałki'],
  ['as near to two as to each other', 50, 20, 'Kraków Główny'],
])('%s the nearest station is found', (_where, latitude, longitude, name) => {
  expect(nearestTo({ latitude, longitude }, stations)?.name).toBe(name);
});

afterEach(() => vi.unstubAllGlobals());

test.each([
  [1, 'prompt', 'refused'],
  [1, 'denied', 'blocked'],
  [2, 'granted', 'unknown'],
  [3, 'granted', 'unknown'],
])(
  'a device that refuses its position with code %i and permission "%s" means "%s"',
  async (code, state, kind) => {
    const getCurrentPosition = (_found: unknown, refuse: (refusal: object) => void) =>
      refuse({ code, message: '' });
    vi.stubGlobal('navigator', {
      geolocation: { getCurrentPosition },
      permissions: { query: () => ({ state }) },
    });
    // Turns the rejection into a value; a position that was found after all would fail the next
    // check.
    const failure = await currentPosition().catch((error) => error);
    expect(failure).toBeInstanceOf(Error);
    expect(failure).toMatchObject({ kind });
  },
);
