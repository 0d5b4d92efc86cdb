import { expect, test } from 'vitest';
import { amountLabels } from './amount-labels';

test.each([
  ['Promo -30% i jeszcze raz -30%, od 19 zł', ['-30%', '19 zł']],
  ['Bilet ---%', []],
  ['Normalny', []],
])('the amounts in "%s"', (text, labels) => {
  expect(amountLabels(text)).toEqual(labels);
});
