import * as v from 'valibot';
import { expect, test } from 'vitest';
import { travelProfile, travelProfileRequest } from './travel-profile';

const stored = {
  id: 17,
  name: 'Do babci',
  stationFrom: 242,
  stationTo: 8_011_160,
  intermediateStation: 40,
  stopMinutes: 45,
  discounts: [
    { type: 'ADULT', code: 1010, railwayCompanyCode: null, railwayId: null },
    { type: 'child', code: 1370 },
  ],
  filters: [{ id: 1, filter: 'direct' }],
};

test('a profile goes back to the service as it came', () => {
  const { discounts, filters, ...same } = stored;
  const sent = travelProfileRequest(v.parse(travelProfile, stored));
  expect(sent).toMatchObject({ ...same, filters: [{ filter: 'direct' }] });
  expect(sent.discounts).toEqual([
    { type: 'ADULT', code: 1010, railwayCompanyCode: 0, railwayId: null },
    { type: 'CHILD', code: 1370, railwayCompanyCode: 0, railwayId: null },
  ]);
  expect(travelProfileRequest({ ...v.parse(travelProfile, stored), id: 0 }).id).toBeNull();
});

test.each([
  ['just passing through', { stopMinutes: 0 }, 0],
  ['without a time', { stopMinutes: undefined }, 15],
  ['without a place', { intermediateStation: 0 }, undefined],
])('a stop %s', (_, changes, minutes) => {
  expect(v.parse(travelProfile, { ...stored, ...changes }).stop?.minutes).toBe(minutes);
});

test.each([
  { name: '' },
  { stationTo: undefined },
  { stopMinutes: -5 },
  { discounts: undefined },
  { discounts: [{ type: 'ADULT' }] },
  { filters: ['direct'] },
])('a profile with %j can’t be read', (changes) => {
  expect(v.is(travelProfile, { ...stored, ...changes })).toBe(false);
});
