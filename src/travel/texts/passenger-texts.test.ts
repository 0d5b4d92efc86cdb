import { beforeEach, expect, test } from 'vitest';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { polishOnly } from '#records/services/localized-names';
import { exampleDefaults, exampleReservation, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newInternationalPassenger, newPassenger } from '#travel/party/passenger';
import type { Travel } from '#travel/travel';
import { newDiscounts, partyText, reductionText } from './passenger-texts';

beforeEach(async () => {
  await setLanguage('pl');
  await loadRoomTexts();
});

function passengerWith(code: number, name: string) {
  const discount: SaleDiscount = {
    ...(exampleDefaults.discount as SaleDiscount),
    code,
    name: polishOnly(name),
  };
  return newPassenger('adult', discount);
}

const student = passengerWith(1510, 'Student');
const normal = passengerWith(1010, 'Normalny');
const travel = { ...exampleTravel(gdansk, poznan), passengers: [student, normal, student] };
const withOffer = (code: number) => ({ ...travel, offer: travel.offer && { ...travel.offer, code } });

const abroad: Travel = {
  ...travel,
  kind: 'international',
  offer: undefined,
  passengers: [newInternationalPassenger('adult', undefined), newInternationalPassenger('child', undefined)],
};

test.each<[Travel, string]>([
  [travel, '3 osoby dorosłe'],
  [withOffer(4), '3 osoby dorosłe · Bilet rodzinny'],
  [withOffer(14), '3 osoby dorosłe · Bilet grupowy'],
  [withOffer(15), '3 osoby dorosłe · Karta Dużej Rodziny'],
  [
    { ...travel, passengers: [student, newPassenger<SaleDiscount>('child', undefined)] },
    '1 osoba dorosła, 1 dziecko',
  ],
  [abroad, '1 osoba dorosła, 1 młoda osoba'],
  [
    exampleReservation({
      ...travel,
      offer: travel.offer && { ...travel.offer, name: polishOnly('Miesięczny') },
    }),
    '1 rezerwacja miejsca · Miesięczny',
  ],
])('one line tells who travels (%#)', (shown, text) => {
  expect(partyText(shown).replaceAll('\u00a0', ' ')).toBe(text);
});

test.each([
  ['some of them', [student, normal, student, passengerWith(1390, 'Emeryt')], '2x Student, 1x Emeryt'],
  ['all of them', [student, student], 'Student'],
  ['nobody', [normal], ''],
])('a discount says how many have it: %s', (_, passengers, text) => {
  expect(reductionText({ ...travel, passengers })?.replaceAll('\u00a0', ' ')).toBe(text);
});

test('only discounts that nobody had before are new, each once', () => {
  const pensioner = passengerWith(1390, 'Emeryt');
  const changed = { ...travel, passengers: [normal, pensioner, pensioner] };
  expect(newDiscounts(travel, changed)).toEqual(['Emeryt']);
  expect(newDiscounts(changed, { ...travel, passengers: [normal] })).toEqual([]);
});
