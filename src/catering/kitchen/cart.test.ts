import * as v from 'valibot';
import { expect, test } from 'vitest';
import { asOnMenu, beginCart, piecesIn, priceOf, withDish } from './cart';
import { type Dish, menuAnswer } from './catering-service';

const dishes = (...items: object[]): readonly Dish[] =>
  v.parse(menuAnswer, { menus: [{ name: 'Soups', items }] }).flatMap((category) => category.dishes);

const train = {
  kitchenId: 1,
  number: 1008,
  name: 'VXA 1008',
  relation: '',
  paymentTypes: [],
  carriage: '5',
  seat: '42',
  arrival: 0,
};
const [soup, tea, unpriced, nameless] = dishes(
  { id: 1, name: 'Soup', price: 19.99 },
  { id: 2, name: 'Tea', price: 10.2 },
  { id: 3, name: 'Bread' },
  { name: 'Salt', price: 1 },
) as [Dish, Dish, Dish, Dish];

const cartOf = (...added: Dish[]) => added.reduce(withDish, beginCart({ train }).getState());

test('the sum is what the dishes cost, to the grosz', () => {
  expect(priceOf(cartOf(tea, soup, soup))).toBe(1020 + 2 * 1999);
});

test('what has no price or no number can’t be ordered, and no dish more than ten times', () => {
  expect(cartOf(unpriced, nameless).dishes).toEqual([]);
  expect(piecesIn(cartOf(...Array<Dish>(11).fill(soup)))).toBe(10);
});

test('a dish that has left the menu leaves the cart, and the others are what the menu says by now', () => {
  const [dearer] = dishes({ id: 1, name: 'Suppe', price: 21 });
  const menu = [{ name: 'Suppen', dishes: [dearer as Dish] }];
  expect(asOnMenu(cartOf(soup, tea), menu).dishes).toMatchObject([{ id: 1, name: 'Suppe', price: 2100 }]);
});
