import { setTimeout as sleep } from 'node:timers/promises';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createGateway, type Gateway } from '../app.ts';
import { type HeldTicket, seatFor, toCracow } from '../sale/example-sale.ts';
import { appRequest } from '../test-request.ts';
import { anna, logIn, sam } from '../test-travellers.ts';

let gateway: Gateway;
beforeEach(() => startGateway());
afterEach(() => {
  vi.unstubAllEnvs();
});

/** The banks think for so many seconds. */
function startGateway(usual = 0, long = 0): void {
  vi.stubEnv('STAND_IN_BANK_SECONDS', `${usual}`);
  vi.stubEnv('STAND_IN_SLOW_BANK_SECONDS', `${long}`);
  gateway = createGateway();
}

async function traveller(credentials: typeof anna) {
  const { answer } = await logIn(gateway, credentials);
  const headers = { Authorization: `Bearer ${answer.access_token}`, 'Accept-Language': 'EN' };
  const call = async (path: string, body?: object) => {
    const sent = body && { method: 'POST', body: JSON.stringify(body) };
    const response = await gateway.fetch(appRequest(`/gateway${path}`, { headers, ...sent }));
    return { status: response.status, answer: await response.json() };
  };
  const sell = async (request: object): Promise<HeldTicket> => {
    return (await call('/server/private/endpoint/Sprzedaz', { urzadzenieNr: 900, ...request })).answer;
  };
  return {
    sell,
    hold: () => sell(toCracow()),
    /** Adds a document from the ticket office to the account. */
    addDocument: (document: object) => {
      const request = { urzadzenieNr: 900, metoda: 'zmienDokumentPrzewozowy', operacja: 0, ...document };
      return call('/server/private/endpoint/Dokumenty', request);
    },
    register: (ticket: HeldTicket, how: How = {}) => {
      return call('/p24/payment/register/VANTU', registration(ticket, how));
    },
    statusOf: async (payment: number) => (await call(`/p24/payment/status/${payment}`)).answer.paymentStatus,
  };
}

interface How {
  blikCode?: string;
  walletMethod?: string | undefined;
  /** What is asked for beside the price. */
  surcharge?: number;
}

function registration({ transakcjeNr }: HeldTicket, { blikCode, walletMethod = '', surcharge = 0 }: How) {
  return {
    client_email: anna.username,
    client_name: '<b>Anna</b>',
    device_uuid: '5b1f',
    language: 'en',
    domestic: true,
    timeForPayment: '2027-01-06T13:17:00',
    number_of_device: 900,
    paymentOperator: blikCode === undefined ? 'P24' : 'P24Blik',
    paymentRegisterRequests: transakcjeNr.map(({ transakcjaNr, cena }) => ({
      item_amount: cena + surcharge,
      item_id: String(transakcjaNr),
      item_type: 0,
      paymentRegisterP24Request: {
        p24_methodRefId: walletMethod,
        p24_sdkVersion: 'web-1',
        p24_method: 0,
        p24_t6_code_blik: blikCode ?? '',
      },
    })),
  };
}

/** Opens a page as a browser does, or answers it there. Gives what it shows and what it tells the app. */
async function browse(path: string, answer?: string) {
  const sent = answer && { method: 'POST', body: new URLSearchParams({ answer }) };
  const response = await gateway.fetch(new Request(`http://localhost/gateway/p24${path}`, sent || {}));
  const [, told] = response.headers.get('Location')?.split('/payment-done.html#') ?? [];
  return { text: await response.text(), told: Object.fromEntries(new URLSearchParams(told)) };
}

/** What was taken, less what went back. */
async function moneyTaken(): Promise<number> {
  const books = await gateway.fetch(appRequest('/stand-in/books/json'));
  const { payments }: { payments: { movements: { amount: number }[] }[] } = await books.json();
  return payments.flatMap(({ movements }) => movements).reduce((sum, { amount }) => sum + amount, 0);
}

test.each([
  { blikCode: '123456', status: 'PAID' },
  { blikCode: '777770', status: 'PAID' },
  { blikCode: '222222', status: 'REJECT' },
  { blikCode: '333333', status: null },
  { blikCode: '444444', status: 'PAID' },
  { blikCode: '444444', long: 60, status: null },
  { blikCode: '123456', usual: 60, status: null },
])('the bank answers a BLIK code by its table: %j', async ({ blikCode, usual, long, status }) => {
  startGateway(usual, long);
  const { hold, register, statusOf } = await traveller(anna);
  const ticket = await hold();
  const { answer } = await register(ticket, { blikCode });
  await sleep(20);
  expect(await statusOf(answer.paymentId)).toBe(status);
  expect(await moneyTaken()).toBe(status === 'PAID' ? ticket.cena : 0);
});

test('a payment is registered by the traveller alone, for what the tickets cost', async () => {
  const { sell, hold, register } = await traveller(anna);
  const other = await traveller(sam);
  const ticket = await hold();
  expect(await register(ticket, { surcharge: -1 })).toMatchObject({ status: 409 });
  expect(await register(ticket, { blikCode: '12345' })).toMatchObject({ status: 400 });
  expect(await register(ticket, { blikCode: '' })).toMatchObject({ status: 400 });
  expect(await other.register(ticket)).toEqual({
    status: 409,
    answer: { message: 'There is no such ticket in your account.' },
  });

  const { answer } = await register(ticket);
  expect(await other.statusOf(answer.paymentId)).toBeUndefined();

  await sell({ metoda: 'anulujBilet', transakcjaNr: ticket.transakcjaNr });
  expect(await register(ticket)).toMatchObject({ status: 409 });
  const { told } = await browse(`/pay/${answer.paymentToken}`, 'pay');
  expect(told).toMatchObject({ result: 'error' });
});

test('a free seat is paid together with a ticket, but not by itself', async () => {
  const { addDocument, hold, sell, register } = await traveller(anna);
  await addDocument({
    typDokumentu: 5,
    seriaDokumentu: 'KK',
    numerDokumentu: '42910835',
    dataSprzedazy: '2027-01-06 13:00:00',
    obowiazujeOd: '2027-01-01',
    obowiazujeDo: null,
    numerOferty: 0,
    klasa: 2,
    liczbaN: 1,
    liczbaU: 0,
    kodZnizki: 1,
    stacjaOdjazdu: 0,
    stacjaPrzyjazdu: 0,
    odleglosc: 0,
    podrozny: 'Anna Nowak',
  });
  const [ticket, seat] = [await hold(), await sell(seatFor({ biletSeria: 'KK', biletNr: 42_910_835 }))];
  expect(seat.cena).toBe(0);
  expect(await register(seat)).toMatchObject({ status: 400 });
  const transakcjeNr = [...seat.transakcjeNr, ...ticket.transakcjeNr];
  expect(await register({ ...ticket, transakcjeNr })).toMatchObject({ status: 200 });
});

test.each([
  { answer: 'pay', result: 'success', status: 'PAID', next: 409 },
  { answer: 'refuse', result: 'error', status: 'REJECT', next: 200 },
  { answer: 'cancel', result: 'cancel', status: 'CANCELED', next: 200 },
])('the pay page is answered once: %j', async ({ answer, result, status, next }) => {
  const { hold, register, statusOf } = await traveller(anna);
  const ticket = await hold();
  const { paymentToken, paymentId } = (await register(ticket)).answer;
  const page = `/pay/${paymentToken}`;
  expect((await browse(page)).text).toContain('&lt;b&gt;Anna&lt;/b&gt;');
  expect(await statusOf(paymentId)).toBeNull();

  for (const given of [answer, undefined, 'pay', 'cancel']) {
    expect((await browse(page, given)).told).toEqual({ result, payment: paymentToken });
  }
  expect(await statusOf(paymentId)).toBe(status);
  expect(await moneyTaken()).toBe(answer === 'pay' ? ticket.cena : 0);
  expect(await register(ticket)).toMatchObject({ status: next });
});

test('of two payments for one ticket only the first is taken', async () => {
  const { hold, register, statusOf } = await traveller(anna);
  const ticket = await hold();
  const [first, second] = [(await register(ticket)).answer, (await register(ticket)).answer];
  expect((await browse(`/pay/${second.paymentToken}`, 'pay')).told.result).toBe('success');
  expect((await browse(`/pay/${first.paymentToken}`, 'pay')).told.result).toBe('error');
  expect([await statusOf(first.paymentId), await statusOf(second.paymentId)]).toEqual(['REJECT', 'PAID']);
  expect(await moneyTaken()).toBe(ticket.cena);
});

test.each([
  { answer: 'pay', result: 'success', status: 'PAID' },
  { answer: 'refuse', result: 'error', status: 'REJECT' },
])('the wallet pays once the payment is registered: %j', async ({ answer, result, status }) => {
  const { hold, register, statusOf } = await traveller(anna);
  const ticket = await hold();
  const sheet = (amount: number) => `/wallet?merchant=100001&amount=${amount}&language=en`;
  const registerWith = async (amount: number) => {
    const { told } = await browse(sheet(amount), answer);
    return register(ticket, { walletMethod: told.method });
  };
  expect((await browse(sheet(ticket.cena), 'cancel')).told).toEqual({ result: 'cancel' });
  expect(await registerWith(ticket.cena + 1)).toMatchObject({ status: 409 });

  const { paymentToken, paymentId } = (await registerWith(ticket.cena)).answer;
  expect([await statusOf(paymentId), await moneyTaken()]).toEqual([null, 0]);

  const completion = new Request(`http://localhost/gateway/p24/wallet/${paymentToken}`, { method: 'POST' });
  expect(await (await gateway.fetch(completion)).json()).toMatchObject({ result });
  expect(await statusOf(paymentId)).toBe(status);
});
