import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { offerKind } from '#records/offers/offer';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { exampleTariff } from '#travel/example-tariff';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import type { DomesticTravel } from '#travel/travel';
import { canSwitch, fittingOffers } from './offer-switches';
import { newPassenger } from './passenger';
import { type SpecialOffer, withOfferOfKind, withSuitableOffer } from './special-offers';

const tariff = await exampleTariff();
const [early, late] = [warsawTime(2026, 4, 20), warsawTime(2026, 5, 9)];
const [fullFare, student, familyFare, pupil, senior] = [1010, 1020, 1650, 1370, 1050];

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
  return withOfferOfKind({ ...exampleTravel(gdansk, poznan), passengers }, 'regular', tariff);
}

const codesOf = ({ passengers }: DomesticTravel) => passengers.map((one) => one.discount?.code);
const kindOf = ({ offer }: DomesticTravel) => offer && offerKind(offer);

test('the family ticket takes the place of the full fare alone, and gives it back', () => {
  const family = withOfferOfKind(party([fullFare, student], 1), 'family', tariff);
  expect(codesOf(family)).toEqual([familyFare, student, pupil]);
  const joined = { ...family, passengers: [...family.passengers, newPassenger('adult', discount(fullFare))] };
  expect(codesOf(withSuitableOffer(joined, tariff, early) as DomesticTravel)).toEqual([
    familyFare,
    student,
    pupil,
    familyFare,
  ]);
  expect(codesOf(withOfferOfKind(family, 'regular', tariff))).toEqual([fullFare, student, pupil]);
});

test('two travel as a group where that admits them and books early enough', () => {
  const [alone, two] = [party([fullFare]), party([fullFare, student])];
  const suited = (travel: DomesticTravel, now = early, terms = tariff) =>
    kindOf(withSuitableOffer(travel, terms, now) as DomesticTravel);
  expect([suited(alone), suited(two), suited(two, late)]).toEqual(['regular', 'group', 'regular']);
  expect(suited(two, late, { ...tariff, groupPresaleDays: 0 })).toBe('group');
  expect(suited(party([fullFare, senior]))).toBe('regular');
});

test('an offer that the traveller chose stays, even where the party no longer suits it', () => {
  const family = withOfferOfKind(party([fullFare], 1), 'family', tariff);
  const childless = { ...family, passengers: family.passengers.slice(0, 1) };
  expect(kindOf(withSuitableOffer(childless, tariff, early) as DomesticTravel)).toBe('family');
});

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
  const all = ['group', 'family', 'bigFamily'] as const;
  expect(all.filter((kind) => canSwitch(travel, kind, tariff, now))).toEqual(kinds);
});

test.each<[string, DomesticTravel, typeof early, readonly SpecialOffer[]]>([
  ['one adult', party([fullFare]), early, []],
  ['two adults', party([fullFare, fullFare]), early, ['group']],
  ['two adults, late', party([fullFare, fullFare]), late, []],
  ['one child', party([fullFare], 1), late, ['family']],
  ['three children', party([fullFare], 3), late, ['family', 'bigFamily']],
  [
    'a family that travels by its ticket',
    withOfferOfKind(party([fullFare], 1), 'family', tariff),
    late,
    ['family'],
  ],
  ['children without an adult', party([], 2), late, []],
  [
    'a child without a discount yet',
    {
      ...party([fullFare], 1),
      passengers: [newPassenger('adult', discount(fullFare)), newPassenger<SaleDiscount>('child', undefined)],
    },
    early,
    [],
  ],
])('%s should see the offers that fit', (_, travel, now, kinds) => {
  expect(fittingOffers(travel, tariff, now)).toEqual(kinds);
});
