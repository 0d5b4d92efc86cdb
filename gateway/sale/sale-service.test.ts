import { expect, test } from 'vitest';
import { createBooks } from './books.ts';
import { priceCalls } from './sale-calls.ts';
import { saleService } from './sale-service.ts';

function post(request: object) {
  return saleService(priceCalls(createBooks(new Set(), 0))).request('/', {
    method: 'POST',
    body: JSON.stringify({ urzadzenieNr: 900, ...request }),
  });
}

test('a call that nobody knows is refused by its name', async () => {
  const { bledy } = await (await post({ metoda: 'sprzedajKsiezyc' })).json();
  expect(bledy[0].opisy[0]).toEqual({ jezyk: 'PL', komunikat: 'Nieznana metoda: sprzedajKsiezyc' });
});

test('a question that lacks what its call needs is none', async () => {
  expect((await post({ metoda: 'sprawdzCene', podrozni: [] })).status).toBe(400);
});
