import * as v from 'valibot';
import { expect, test } from 'vitest';
import { transportDocument } from './transport-document';

test('a ticket from a ticket office is valid to the end of its last day, at a rate written as a text', () => {
  const read = (answer: object) => v.parse(transportDocument(3), answer);
  const document = read({ obowiazujeDo: '2026-03-09', kwota: 10800, ptu: '8%', kwotaPtu: 800 });
  expect(document).toMatchObject({
    documentType: 3,
    discountCode: 1,
    price: { gross: 10800, net: 10000, vatRate: 8 },
  });
  expect(document.validTo?.toPlainDateTime().toString()).toBe('2026-03-09T23:59:59.999999');
  expect(read({ obowiazujeDo: 'bezterminowo' })).toMatchObject({ validTo: undefined, price: { vatRate: 0 } });
});
