import { expect, test } from 'vitest';
import { groupOfferVersion } from './group-offer';

test.each([
  [[], 1],
  [['qfoOffer2024StartDate'], 2],
  [['qfoOffer202407StartDate'], 3],
  [['qfoOffer2024StartDate', 'qfoOffer202407StartDate'], 3],
])('with the flags %j the group offer has version %i', (flags, version) => {
  expect(groupOfferVersion((flag) => flags.includes(flag))).toBe(version);
});
