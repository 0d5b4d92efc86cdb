import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { type Basket, newBasket } from '#travel/basket';
import { exampleTravel, gdansk, poznan, torun } from '#travel/example-travel';
import type { Travel, TravelRoute } from '#travel/travel';
import type { IssueSubject } from '#travel/validation/issue';
import { nextStep } from './next-step';

const there = exampleTravel(gdansk, poznan);
const back = exampleTravel(poznan, gdansk);
const shared: Basket = {
  ...newBasket(warsawTime(2026, 5, 1)),
  journey: { kind: 'return', outbound: there, returnTravel: back },
};

function stepOf(basket: Basket, wrong?: Travel, subject: IssueSubject = 'station'): string | undefined {
  const text = subject === 'station' ? 'validationTransferStationIsEnd' : 'validationDiscountIsMandatory';
  const step = nextStep(basket, (travel) => (travel === wrong ? [{ subject, text }] : []));
  return step && `${step.field} ${step.way}`;
}

test('nothing stands before the search of a sound journey', () => {
  expect(stepOf(shared)).toBeUndefined();
});

test.each<[string, Partial<TravelRoute>, string]>([
  ['without both ends', { fromStation: undefined, toStation: undefined }, 'fromStation there'],
  ['without a destination', { toStation: undefined }, 'toStation there'],
])('a way %s needs the first that is missing', (_, ends, expected) => {
  const outbound = { ...there, route: { ...there.route, ...ends } };
  expect(stepOf({ ...shared, journey: { kind: 'oneWay', outbound } })).toBe(expected);
});

test('what is wrong leads to the control that mends it', () => {
  const throughItsEnd = exampleTravel(gdansk, poznan, torun, poznan);
  const journey = { ...shared.journey, outbound: throughItsEnd };
  expect(stepOf({ ...shared, journey }, throughItsEnd)).toBe('viaStations there');
  expect(stepOf(shared, back, 'saleDate')).toBe('day back');
});

test('who travels both ways is changed in one place', () => {
  expect(stepOf(shared, back, 'discount')).toBe('passengers there');
  expect(stepOf({ ...shared, sharesTicket: false }, back, 'discount')).toBe('passengers back');
});
