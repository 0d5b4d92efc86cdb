/*
 * The three wanted codes 1010, 1999 and 1010 shrink to two: 1999 matches nothing and drops out,
 * the repeated 1010 stays, and the child's 1770 follows.
 */
import { expect, test } from 'vitest';
import { exampleTariff } from '#travel/example-tariff';
import { profileDiscounts } from './profile-discounts';

test('a kept search remembers its discounts, but for those that are gone', async () => {
  const { discounts } = await exampleTariff();
  const profile = { adultDiscounts: [1010, 1999, 1010], childrenDiscounts: [1770] };
  const found = profileDiscounts(profile, discounts);
  expect(found.map(({ code }) => code)).toEqual([1010, 1010, 1770]);
});
