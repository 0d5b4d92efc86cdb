import { expect, test } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';
import { exampleSale, invoice } from './example-sale.ts';

test('a paid ticket gets one invoice, and tells it from then on', async () => {
  const { ask, buy, askForInvoice, textOf } = exampleSale();
  const { transakcjaNr, biletSeria, biletNr } = await buy();
  const elementy = [{ biletSeria, biletNr }];

  const issued = await askForInvoice({ ...invoice, elementy });
  expect(issued).toEqual({ bledy: [], seria: 'FVK', nr: expect.any(String) });
  const { bilety } = await ask({ metoda: 'pobierzBilet', transakcjaNr, biletSeria: null, biletNr: null });
  expect(bilety).toMatchObject([{ fakturaSeria: issued.seria, fakturaNr: issued.nr }]);

  const again = await askForInvoice({ ...invoice, elementy: [{ seria: biletSeria, nr: biletNr }] });
  expect(textOf(again)).toBe('There is already an invoice for this ticket.');
});

test('there is no invoice for a ticket that is not paid, given back, or somebody else’s', async () => {
  const { ask, hold, buy, askForInvoice, askOtherForInvoice, textOf } = exampleSale();
  const held = await hold();
  const paid = await buy();
  const elementOf = ({ biletSeria, biletNr }: typeof paid) => ({
    ...invoice,
    elementy: [{ biletSeria, biletNr }],
  });
  expect(textOf(await askForInvoice(elementOf(held)))).toBe('This ticket isn’t paid yet.');
  expect(textOf(await askOtherForInvoice(elementOf(paid)))).toBe('There is no such ticket in your account.');
  await ask({
    metoda: 'zwrocBilet',
    transakcjaNr: paid.transakcjaNr,
    biletSeria: null,
    biletNr: null,
    wymianaTransakcjaNr: null,
  });
  expect(textOf(await askForInvoice(elementOf(paid)))).toBe('This ticket has already been returned.');
});

test('nobody gets an invoice without logging in', async () => {
  const body = JSON.stringify({ urzadzenieNr: 900, ...invoice, elementy: [{ seria: 'AB', nr: 17 }] });
  const request = appRequest('/gateway/server/private/endpoint/Faktury', { method: 'POST', body });
  expect((await createGateway().fetch(request)).status).toBe(401);
});
