/*
 * Feeds small answers to `priceCheckResult` and checks the lines that come out. `read` fills in
 * the rest of an answer, so each case names only the fields it is about.
 */
import * as v from 'valibot';
import { expect, test } from 'vitest';
import { priceCheckResult } from './price-check';

/**
 * The same price goes in twice, so that a test can compare two lines made from equal input.
 */
function read(price: object, answer: object = {}) {
  return v.parse(priceCheckResult, { kodKorelacji: 'a1', ceny: [price, price], ...answer });
}

// 2001 leaves 1 after division by 2000; offer 5 and flexibility 4 lie beyond their greatest, 4 and
// 3, and so become 0.
test.each([
  ['a message code beyond 2000', { komunikatKod: 2001 }, { messageCode: 1 }],
  ['an unknown offer', { oferta: 5, elastycznosc: 4 }, { offer: 0, flexibility: 0 }],
  ['a refund', { zwrotInfo: '90%', czyPropozycjaZwrotna: true }, { refundable: true, refundInfo: '90%' }],
  ['no refund', { zwrotInfo: '90%', czyPropozycjaZwrotna: false }, { refundable: false, refundInfo: '' }],
  ['a refund that is only described', { zwrotInfo: '90%' }, { refundable: undefined, refundInfo: '90%' }],
  ['no amounts', { cena: null }, { price: { gross: 0 }, priceType: 1, validTo: undefined }],
])('a price with %s is read', (_case, price, line) => {
  expect(read(price).lines[0]).toMatchObject(line);
});

test('prices without a code of their own are still told apart', () => {
  const [one, other] = read({ kodPropozycji: '' }).lines;
  expect(one?.proposalCode).toBeTruthy();
  expect(one?.proposalCode).not.toBe(other?.proposalCode);
});

test('only the number 1 says that prices were remembered', () => {
  const isCached = (cache: unknown) => read({}, { cache }).lines.map(({ cached }) => cached);
  expect([1, true, 0].map(isCached)).toEqual([
    [true, true],
    [false, false],
    [false, false],
  ]);
});

test('an answer that nobody could refer to later is no answer', () => {
  // The correlation code is missing here, and the reader has no default for it.
  expect(v.is(priceCheckResult, { ceny: [] })).toBe(false);
});
