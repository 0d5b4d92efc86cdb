import { expect, test } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../app-request.ts';
import { invoiceCalls } from './invoice-calls.ts';
import { saleService } from './sale-service.ts';

const buyer = {
  nabywcaNazwa: 'Anna Nowak',
  nabywcaUlica: 'Długa',
  nabywcaKodPocztowy: '00-238',
  nabywcaMiasto: 'Warszawa',
  nabywcaNrBudynku: '12',
  nabywcaNrLokalu: '',
  nabywcaKraj: 'Polska',
  nabywcaRodzajIdentyfikatora: 0,
  nabywcaIdentyfikator: '',
  adresatNazwa: '',
  adresatUlica: '',
  adresatKodPocztowy: '',
  adresatMiasto: '',
  adresatNrBudynku: '',
  adresatNrLokalu: '',
  adresatKraj: '',
};

function requestFor(ticket: object) {
  const request = { urzadzenieNr: 900, metoda: 'wystawFakture', ...buyer, elementy: [ticket] };
  return { method: 'POST', body: JSON.stringify(request) };
}

test('each ticket gets one invoice', async () => {
  const service = saleService(invoiceCalls());
  const ask = async (ticket: object) => (await service.request('/', requestFor(ticket))).json();

  const first = await ask({ biletSeria: 'AB', biletNr: 17 });
  expect(first).toEqual({ bledy: [], seria: expect.any(String), nr: expect.any(String) });
  expect((await ask({ seria: 'AB', nr: 18 })).nr).not.toBe(first.nr);

  const { bledy } = await ask({ seria: 'AB', nr: 17 });
  expect(bledy[0].opisy).toContainEqual({
    jezyk: 'EN',
    komunikat: 'There is already an invoice for this ticket.',
  });
});

test('nobody gets an invoice without logging in', async () => {
  const request = appRequest('/gateway/server/private/endpoint/Faktury', requestFor({ seria: 'AB', nr: 17 }));
  expect((await createGateway().fetch(request)).status).toBe(401);
});
