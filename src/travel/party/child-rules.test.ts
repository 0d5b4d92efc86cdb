import { expect, test } from 'vitest';
import type { InternationalSaleDiscount } from '#records/offers/sale-discount';
import { logged } from '#test-device';
import { withRoute } from '#travel/change-route';
import { berlin, exampleConnection, exampleDefaults, exampleTravel, gdansk } from '#travel/example-travel';
import type { InternationalTravel } from '#travel/travel';
import { ownSeatNotice, withChildRules } from './child-rules';
import { type InternationalPassenger, newInternationalPassenger } from './passenger';

const { child: published } = exampleDefaults.internationalDiscounts;
if (!published) throw new Error('The example discount is missing');
const terms = { ...published, evaPrefix: 80, childAgeCarerFrom: 0, childAgeCarerTo: 14 };

/** By day a lap is free until the sixth birthday, by night until the fourth, and both ways together until the second. */
const discounts: readonly InternationalSaleDiscount[] = [
  { ...terms, offer: 2, age: 'adult', childAgeSharedSeat: 0 },
  { ...terms, offer: 2, evaPrefix: 81, childAgeSharedSeat: 0 },
  { ...terms, offer: 1, childAgeSharedSeat: 1 },
  { ...terms, offer: 2, childAgeSharedSeat: 5 },
  { ...terms, offer: 3, childAgeSharedSeat: 3, childAgeCarerTo: 11 },
];

const start = exampleTravel(gdansk, berlin);
const travel = withRoute(start, start.route, exampleDefaults) as InternationalTravel;

function journeyWith(years: number | undefined, ...categories: readonly string[]): InternationalTravel {
  const child: InternationalPassenger = {
    ...newInternationalPassenger('child', terms),
    birthDate: years === undefined ? undefined : travel.departure.toPlainDate().subtract({ years }),
    childCarer: 'withCarer',
    carer: 'other',
    carerTicketType: 'normal',
    carerTicketSeries: 'AB',
    carerTicketNumber: 12,
    sharedPlace: 'togetherIfPossible',
  };
  const [leg] = exampleConnection.legs;
  const legs = categories.map((category) => ({ ...leg, category })) as typeof exampleConnection.legs;
  return {
    ...travel,
    passengers: [...travel.passengers, child],
    connection: { ...exampleConnection, legs },
  };
}

const tooOldForLap = 'Child is too old for shared seat';
const needsNoCarer = 'Carer is not required for child';

test.each([
  [5, ['VXA'], ['togetherIfPossible', 'withCarer'], []],
  [6, ['VXA'], ['separate', 'withCarer'], [tooOldForLap]],
  [4, ['EN', 'NJ'], ['separate', 'withCarer'], [tooOldForLap]],
  [12, ['NJ'], ['separate', 'none'], [tooOldForLap, needsNoCarer]],
  [2, ['VXA', 'NJ'], ['separate', 'withCarer'], [tooOldForLap]],
])('a child of %i on trains of %j', (years, categories, expected, lines) => {
  const given = journeyWith(years, ...categories);
  const [adult, child] = withChildRules(given, discounts).passengers;
  expect(adult).toBe(given.passengers[0]);
  expect([child?.sharedPlace, child?.childCarer]).toEqual(expected);
  expect([tooOldForLap, needsNoCarer].filter((line) => logged().includes(line))).toEqual(lines);
});

test('nothing of the carer stays when none is needed, and nothing changes where no terms are known', () => {
  const given = journeyWith(15, 'VXA');
  const [, child] = withChildRules(given, discounts).passengers;
  const { firstName, birthDate } = given.passengers[1] as InternationalPassenger;
  expect(child).toMatchObject({
    ...newInternationalPassenger('child', terms),
    firstName,
    birthDate,
    answered: {},
  });
  expect(withChildRules(given, [])).toEqual(given);
});

test.each([
  [undefined, undefined],
  [1, undefined],
  [2, 'childMayNeedOwnSeat'],
  [5, 'childMayNeedOwnSeat'],
  [6, 'childNeedsOwnSeat'],
])('of the seat of a child of %s is told: %s', (years, notice) => {
  const given = journeyWith(years, 'VXA');
  expect(ownSeatNotice(given.passengers[1] as InternationalPassenger, given, discounts)).toBe(notice);
});
