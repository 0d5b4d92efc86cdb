/*
 * Checks how offers follow the make-up of a party, when they can be switched and which family
 * offer is proposed. Parties are built from discount codes, moved on by withOfferOfKind or
 * adjustOffer, and then reduced to their codes or kind for comparison. The tariff is loaded once
 * and shared by the cases, so the case that needs another one spreads a copy.
 */
import { expect, test } from 'vitest';
import { warsawTime } from '../../core/time/warsaw-time';
import { offerKind } from '../../records/offers/offer';
import type { SaleDiscount } from '../../records/offers/sale-discount';
import { exampleTariff } from '../example-tariff';
import { exampleTravel, gdansk, poznan } from '../example-travel';
import { newPassenger } from '../travel/passenger';
import type { DomesticTravel } from '../travel/travel';
import { adjustOffer, canSwitch, familyTip, type SpecialOffer, withOfferOfKind } from './special-offers';

const tariff = await exampleTariff();
/**
 * For a departure on 10 May, early is twenty days ahead and late is the day before, which puts
 * them on either side of the time limit for groups.
 */
const [early, late] = [warsawTime(2026, 4, 20), warsawTime(2026, 5, 9)];
const [fullFare, student, familyFare, pupil] = [1010, 1020, 1650, 1370];

function discount(code: number) {
  const found = tariff.discounts.find((one) => one.code === code);
  if (!found) throw new Error(`The stand-in gateway has no discount ${code}`);
  return found;
}

/** A party on 10 May: its adults with these discounts, and so many pupils. */
function party(adults: readonly number[], pupils = 0): DomesticTravel {
  const passengers = [
    ...adults.map((code) => newPassenger('adult', discount(code))),
    ...Array.from({ length: pupils }, () => newPassenger('child', discount(pupil))),
  ];
  // Begins with the regular offer whatever its size, so a party of two is no group until a case
  // makes it one.
  return withOfferOfKind({ ...exampleTravel(gdansk, poznan), passengers }, 'regular', tariff);
}

const codesOf = ({ passengers }: DomesticTravel) => passengers.map((one) => one.discount?.code);
const kindOf = ({ offer }: DomesticTravel) => offer && offerKind(offer);

test('the family ticket takes the place of the full fare alone, and gives it back', () => {
  // Codes 1010, 1020 and 1370 become 1650, 1020 and 1370: the student's discount is left alone.
  const family = withOfferOfKind(party([fullFare, student], 1), 'family', tariff);
  expect(codesOf(family)).toEqual([familyFare, student, pupil]);
  const joined = { ...family, passengers: [...family.passengers, newPassenger('adult', discount(fullFare))] };
  expect(codesOf(adjustOffer(family, joined, tariff, early))).toEqual([
    familyFare,
    student,
    pupil,
    familyFare,
  ]);
  expect(codesOf(withOfferOfKind(family, 'regular', tariff))).toEqual([fullFare, student, pupil]);
});

test('the first companion makes a group, if it books early enough, and the last one to leave ends it', () => {
  const [alone, two, three] = [
    party([fullFare]),
    party([fullFare, student]),
    party([fullFare, fullFare, student]),
  ];
  expect(kindOf(adjustOffer(alone, two, tariff, early))).toBe('group');
  expect(kindOf(adjustOffer(alone, two, tariff, late))).toBe('regular');
  expect(kindOf(adjustOffer(alone, two, { ...tariff, groupPresaleDays: 0 }, late))).toBe('group');
  // Coming down from three to two makes no group, though the step up from one does.
  expect(kindOf(adjustOffer(three, two, tariff, early))).toBe('regular');
  const group = withOfferOfKind(two, 'group', tariff);
  expect(kindOf(adjustOffer(group, group, tariff, early))).toBe('group');
  // Nothing has changed but the clock, and that alone ends the group.
  expect(kindOf(adjustOffer(group, group, tariff, late))).toBe('regular');
  expect(kindOf(adjustOffer(group, { ...group, passengers: alone.passengers }, tariff, early))).toBe(
    'regular',
  );
});

test('an offer that the traveller chose stays, even where the party no longer suits it', () => {
  const family = withOfferOfKind(party([fullFare], 1), 'family', tariff);
  const childless = { ...family, passengers: family.passengers.slice(0, 1) };
  expect(kindOf(adjustOffer(family, childless, tariff, early))).toBe('family');
});

// The columns are the party, the moment of asking and the kinds that can be switched. The last row
// differs from the one before in its offer alone: a group already taken can still be switched off
// when it is too late to take one.
test.each<[string, DomesticTravel, typeof early, readonly SpecialOffer[]]>([
  ['nobody', party([]), early, []],
  ['one adult, who may be waiting for a child', party([fullFare]), early, ['family', 'bigFamily']],
  ['two who book early', party([fullFare, student]), early, ['group', 'family', 'bigFamily']],
  ['two who book late', party([fullFare, student]), late, ['family', 'bigFamily']],
  [
    'a group for which it is too late now',
    withOfferOfKind(party([fullFare, student]), 'group', tariff),
    late,
    ['group', 'family', 'bigFamily'],
  ],
])('what can be switched by %s', (_, travel, now, kinds) => {
  // The filter keeps this order, so the expected kinds must be listed in it too.
  const all = ['group', 'family', 'bigFamily'] as const;
  expect(all.filter((kind) => canSwitch(travel, kind, tariff, now))).toEqual(kinds);
});

// The columns are the party, the offers already answered and the tip expected. With three children
// bigFamily comes first, family follows once that is refused, and nothing once both are.
test.each<[string, DomesticTravel, readonly SpecialOffer[], ReturnType<typeof familyTip>]>([
  ['adults alone', party([fullFare, fullFare]), [], undefined],
  ['one child', party([fullFare], 1), [], 'family'],
  ['three children', party([fullFare], 3), [], 'bigFamily'],
  ['three children and a card refused', party([fullFare], 3), ['bigFamily'], 'family'],
  ['both refused', party([fullFare], 3), ['bigFamily', 'family'], undefined],
  ['a family ticket', withOfferOfKind(party([fullFare], 1), 'family', tariff), [], undefined],
  ['a large family with its card', withOfferOfKind(party([fullFare], 3), 'bigFamily', tariff), [], undefined],
  ['children without an adult', party([], 2), [], undefined],
  [
    'a child without a discount yet',
    {
      ...party([fullFare], 1),
      passengers: [newPassenger('adult', discount(fullFare)), newPassenger<SaleDiscount>('child', undefined)],
    },
    [],
    undefined,
  ],
])('%s', (_, travel, answered, tip) => {
  expect(familyTip(travel, answered, tariff, early)).toBe(tip);
});
