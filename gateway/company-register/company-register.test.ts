import { expect, test } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

async function ask(nip: string) {
  const response = await createGateway().fetch(appRequest(`/gateway/gus/bir/nip/${nip}`));
  return (await response.json()).root.dane;
}

test.each([
  ['5260250972', { Nazwa: 'Pracownia Wisła sp. z o.o.', NrNieruchomosci: 12, NrLokalu: 4 }],
  ['1002003003', [{ Miejscowosc: 'Wrocław' }, { Miejscowosc: 'Opole' }]],
  ['1004005006', { Ulica: '', Miejscowosc: 'Teremiski' }],
  ['1005006002', { ErrorCode: 4 }],
  ['1007007000', { ErrorCode: 4 }],
  ['1001001002', { ErrorCode: 7 }],
  ['5260250973', { ErrorCode: 5 }],
])('for %s the register has its answer', async (nip, answer) => {
  expect(await ask(nip)).toMatchObject(answer);
});
