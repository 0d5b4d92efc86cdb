import { expect, test } from 'vitest';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { exampleTariff } from '#travel/example-tariff';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import { withOfferOfKind } from '#travel/party/special-offers';
import type { Travel } from '#travel/travel';
import { canBeTaken, isChosen, offeredDiscounts } from './offered-discounts';

const tariff = await exampleTariff();
const travel = exampleTravel(gdansk, poznan);
const adult = newPassenger<SaleDiscount>('adult', undefined);
const child = newPassenger<SaleDiscount>('child', undefined);

function discountOf(code: number): SaleDiscount {
  const found = tariff.discounts.find((discount) => discount.code === code);
  if (!found) throw new Error(`The tariff has no discount ${code}`);
  return found;
}

const codesFor = (passenger = adult, by: Travel = travel, admitted: readonly number[] = []) =>
  offeredDiscounts(tariff.discounts, passenger, by, admitted).map(({ code }) => code);

test('everybody is offered what their age may have, in the order of the tariff', () => {
  const [student, pupil, small, seasonOnly, family] = [1020, 1370, 1770, 1490, 1650];
  expect(codesFor(adult)).toEqual(expect.arrayContaining([1010, student, pupil]));
  expect(codesFor(child)).toEqual(expect.arrayContaining([1010, pupil, small]));
  expect(codesFor(adult)).not.toContain(small);
  expect(codesFor(child)).not.toContain(student);
  for (const code of [seasonOnly, family])
    expect([...codesFor(adult), ...codesFor(child)]).not.toContain(code);
  expect(codesFor(adult)).toEqual(codesFor(adult).toSorted((one, other) => one - other));
});

test('an offer can admit a few discounts only, and those of season tickets are for these', () => {
  expect(codesFor(adult, travel, [1, 40, 77])).toEqual([1010, 1400]);
  const season = { ...travel, kind: 'season', offer: undefined } as const;
  expect(codesFor(adult, season, [1, 49])).toEqual([1010, 1490]);
});

test('who travels alone on the offer for large families needs a statutory discount', () => {
  const alone = withOfferOfKind(travel, 'bigFamily', tariff);
  expect(codesFor(adult, alone)).toContain(1300);
  expect(codesFor(adult, alone)).not.toContain(1010);
  expect(codesFor(adult, { ...alone, passengers: [adult, child] })).toContain(1010);
});

test('a discount can be taken while it is on sale and admitted', () => {
  const student = discountOf(1020);
  const { departure } = travel;
  const over = { ...student, saleDates: [{ from: departure.subtract({ days: 9 }), to: departure }] };
  expect(canBeTaken(undefined, travel, [])).toBe(false);
  expect(canBeTaken(student, travel, [])).toBe(true);
  expect(canBeTaken(student, travel, [1, 37])).toBe(false);
  expect(canBeTaken(over, travel, [2])).toBe(true);
  expect(canBeTaken(over, { ...travel, departure: departure.add({ minutes: 1 }) }, [2])).toBe(false);
});

test('in a family the full fare is the chosen one', () => {
  const parent = { ...adult, discount: discountOf(1650) };
  expect(isChosen(discountOf(1010), parent)).toBe(true);
  expect(isChosen(discountOf(1020), parent)).toBe(false);
});
