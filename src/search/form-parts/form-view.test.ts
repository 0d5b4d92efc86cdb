import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { type Basket, newBasket } from '#travel/basket';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import type { Travel } from '#travel/travel';
import type { Issue } from '#travel/validation/issue';
import { formView, travelToCheck } from './form-view';

const there = exampleTravel(gdansk, poznan);
const back = exampleTravel(poznan, gdansk);
const nowhere: Travel = { ...there, route: { ...there.route, toStation: undefined } };
const fromNowhere: Travel = { ...back, route: { ...back.route, fromStation: undefined } };

const wrongStation: Issue = { subject: 'station', text: 'validationTransferStationIsEnd' };
const wrongDiscount: Issue = { subject: 'discount', text: 'validationDiscountIsMandatory' };

test.each<[string, Travel, Travel, Issue | undefined, boolean, boolean]>([
  ['a sound way back can stay folded', there, back, undefined, true, false],
  ['without a destination there is none', nowhere, back, undefined, false, false],
  ['what it lacks has to be seen', there, fromNowhere, undefined, true, true],
  ['so has what is wrong with its stations', there, back, wrongStation, true, true],
  ['who travels is told elsewhere', there, back, wrongDiscount, true, false],
])('%s', (_, outbound, returnTravel, issue, hasWayBack, asksForWayBack) => {
  const journey = { kind: 'return', outbound, returnTravel } as const;
  const basket: Basket = { ...newBasket(warsawTime(2026, 5, 1)), journey };
  const view = formView(basket, (travel) => (issue && travel === returnTravel ? [issue] : []));
  expect(view.wayBack).toBe(hasWayBack ? returnTravel : undefined);
  expect(view.asksForWayBack).toBe(asksForWayBack);
});

test('who travels both ways is changed on the day on which their discount doesn’t hold', () => {
  const journey = { kind: 'return', outbound: there, returnTravel: back } as const;
  expect(travelToCheck(journey, () => [])).toBe(there);
  expect(travelToCheck(journey, (travel) => (travel === back ? [wrongDiscount] : []))).toBe(back);
});
