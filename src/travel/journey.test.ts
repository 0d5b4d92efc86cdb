import { expect, test } from 'vitest';
import { changeTravel } from './basket';
import { updatePassenger } from './change-travel';
import { exampleBasket } from './example-basket';
import { exampleTrain } from './example-travel';
import { isPricedAlike } from './journey';
import { newPassenger } from './party/passenger';
import type { Travel } from './travel';

const { andBack, oneWay, tariff } = await exampleBasket();
const [adult, student] = [1010, 1020].map((code) =>
  newPassenger(
    'adult',
    tariff.discounts.find((discount) => discount.code === code),
  ),
);
if (!adult || !student) throw new Error('The tariff has changed');

test.each<[string, boolean, (travel: Travel) => Travel]>([
  ['another train', true, (travel) => ({ ...travel, connection: exampleTrain(9, 12) })],
  ['a name', true, (travel) => updatePassenger(travel, 0, { ...adult, firstName: 'Anna' })],
  ['another discount', false, (travel) => updatePassenger(travel, 0, student)],
])('whoever has %s pays the same: %s', (_, isSame, change) => {
  for (const basket of [oneWay, andBack]) {
    const changed = changeTravel(basket, 'there', change);
    expect(isPricedAlike(basket.journey, changed.journey)).toBe(isSame);
  }
});
