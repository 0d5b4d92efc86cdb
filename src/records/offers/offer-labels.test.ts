/*
 * Checks that amountLabelsInName lists a repeated amount once and drops the bare "---%".
 */
import { expect, test } from 'vitest';
import { amountLabelsInName } from './offer-labels';

test.each([
  ['Promo -30% i jeszcze raz -30%, od 19 zł', ['-30%', '19 zł']],
  ['Bilet ---%', []],
  ['Normalny', []],
])('the amounts in "%s"', (name, labels) => {
  expect(amountLabelsInName(name)).toEqual(labels);
});
