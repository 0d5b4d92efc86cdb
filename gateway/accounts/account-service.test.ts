import { beforeEach, expect, test } from 'vitest';
import { createGateway, type Gateway } from '../app.ts';
import { anna, asApp, caller, logIn, postToken, sam, signedIn } from '../test-travellers.ts';

let gateway: Gateway;
beforeEach(() => {
  gateway = createGateway();
});

const terms = { approval: true, consentTypeId: 1, version: 0, notes: '', id: 0 };
const jan = {
  password: 'Wagon12-Okno',
  email: 'Jan.Zielony@Example.com',
  firstName: 'Jan',
  lastName: 'Zielony',
  language: 'UA',
  source: 2,
  type: 1,
};
const address = {
  id: 0,
  addressType: 1,
  countryCode: 'PL',
  zipCode: '31-007',
  city: 'Kraków',
  street: 'Grodzka',
  houseNumber: '5',
  apartmentNumber: '',
  name: '',
  firstName: 'Jan',
  lastName: 'Zielony',
  nip: '',
  foreignNip: false,
};
const profile = {
  id: null,
  name: 'Nad morze',
  stationFrom: 242,
  stationTo: 1333,
  intermediateStation: 248,
  stopMinutes: 0,
  discounts: [{ type: 'ADULT', code: 1010, railwayCompanyCode: 0, railwayId: null }],
  filters: [{ filter: 'direct' }],
};

test.each([
  [
    'a known address in capitals',
    { account: { ...jan, email: 'ANNA.NOWAK@example.com' } },
    /already an account/,
  ],
  ['a weak password', { account: { ...jan, password: 'wagonwagon' } }, /too weak/],
  ['letters that no ticket has', { account: { ...jan, firstName: 'Ян' } }, /letters A–Z/],
  ['no consent to the terms', { consent: { consents: [{ ...terms, approval: false }] } }, /terms of use/],
  ['a company without a number', { address: { ...address, addressType: 2, name: 'Zieleń' } }, /missing/],
])('no account is opened with %s', async (_, changed, reason) => {
  const request = { account: jan, consent: { consents: [terms] }, ...changed };
  expect(await (await asApp(gateway))('POST /rpc/accountv2', request)).toEqual({
    status: 200,
    answer: { accountId: -1, error: expect.stringMatching(reason), message: '' },
  });
  expect((await logIn(gateway, { username: jan.email, password: jan.password })).status).toBe(400);
});

test('a registration with a misspelt field is refused', async () => {
  const request = { account: { ...jan, fristName: 'Jan' }, consent: { consents: [terms] } };
  expect((await (await asApp(gateway))('POST /rpc/accountv2', request)).status).toBe(400);
});

test.each([
  ['POST /rpc/account', { active: false, lastName: 'Новак' }, /letters A–Z/],
  [
    'POST /rpc/account_edit_mail',
    { newEmail: 'new@example.com', passwordPlain: 'wrong' },
    /current password/,
  ],
  [
    'POST /rpc/account_edit_mail',
    { newEmail: 'Sam.Reed@example.com', passwordPlain: anna.password },
    /already an account/,
  ],
  ['POST /rpc/password_change', { newPassword: 'Okno7-Wagon', oldPassword: 'wrong' }, /current password/],
  ['POST /rpc/password_change', { newPassword: 'Okno7', oldPassword: anna.password }, /too weak/],
  ['POST /detail/consents', { consents: [{ ...terms, approval: false }] }, /terms of use/],
  ['POST /detail/address', { ...address, lastName: ' ' }, /missing/],
  [
    'POST /detail/edit_address',
    { ...address, addressType: 3, countryCode: 'DE', name: 'Grün', nip: 'DE' },
    /missing/,
  ],
  ['POST /travel/profile', { ...profile, name: 'Do klienta' }, /with this name/],
  ['POST /travel/profile_edit', { ...profile, id: 17, name: 'Do klienta' }, /with this name/],
  ['POST /travel/profile_edit', { ...profile, id: 19 }, /no longer exists/],
  ['POST /travel/profile', { ...profile, stationTo: 9999 }, /station/],
])('%s refuses %j', async (call, request, reason) => {
  const refused = await (await signedIn(gateway, anna))(call, request);
  expect(refused).toMatchObject({ status: 400, answer: { message: expect.stringMatching(reason) } });
});

test('a new password ends every session of the account, and of no other', async () => {
  const [phone, tablet, other] = [
    await logIn(gateway, anna),
    await logIn(gateway, anna),
    await logIn(gateway, sam),
  ];
  const change = { newPassword: 'Okno7-Wagon', oldPassword: anna.password };
  await caller(gateway, phone.answer.access_token)('POST /rpc/password_change', change);

  for (const { answer } of [phone, tablet]) {
    expect((await caller(gateway, answer.access_token)('GET /rpc/account')).status).toBe(401);
    const renewal = { grant_type: 'refresh_token', refresh_token: answer.refresh_token };
    expect((await postToken(gateway, 'token', renewal)).status).toBe(400);
  }
  expect((await caller(gateway, other.answer.access_token)('GET /rpc/account')).status).toBe(200);
  expect((await logIn(gateway, anna)).status).toBe(400);
  const call = await signedIn(gateway, { ...anna, password: 'Okno7-Wagon' });
  expect((await call('GET /rpc/account')).status).toBe(200);
});

test('a session goes on after the e-mail address has changed, and after the gateway has begun anew', async () => {
  const call = await signedIn(gateway, anna);
  await call('POST /rpc/account_edit_mail', { newEmail: 'Anna@Example.com', passwordPlain: anna.password });
  expect((await call('GET /rpc/account')).answer.email).toBe('anna@example.com');
  gateway.beginAnew();
  expect((await call('GET /rpc/account')).answer.email).toBe(anna.username);
});

test('an account begins empty, is filled, and is known to its own gateway only', async () => {
  const call = await signedIn(gateway, sam);
  expect((await call('GET /detail/address')).answer).toMatchObject({ errorCode: -1 });
  expect((await call('GET /travel/profiles')).status).toBe(400);

  await call('POST /rpc/account', { active: false, lastName: 'Rzeźnik' });
  await call('POST /detail/consents', { consents: [{ ...terms, consentTypeId: 5 }] });
  await call('POST /detail/address', address);
  await call('POST /travel/profile', profile);

  expect((await call('GET /rpc/account')).answer).toMatchObject({ firstName: 'Sam', lastName: 'Rzeźnik' });
  expect((await call('GET /detail/consents')).answer).toMatchObject([
    { approval: true, consentType: { id: 1 } },
    { approval: true, version: 0, consentType: { id: 5 } },
  ]);
  expect((await call('GET /detail/address')).answer).toMatchObject({
    city: 'Kraków',
    country: { name: 'Poland', shortName: 'PL' },
    addressType: { id: 1, name: 'osobisty' },
  });
  const [stored] = (await call('GET /travel/profiles')).answer.reply;
  expect(stored).toEqual({ ...profile, id: expect.any(Number), filters: [{ id: 1, filter: 'direct' }] });

  await call(`DELETE /travel/profile?id=${stored.id}`);
  await call('DELETE /detail/address');
  expect((await call('GET /travel/profiles')).status).toBe(400);
  expect((await call('GET /detail/address')).status).toBe(400);

  gateway = createGateway();
  expect((await (await signedIn(gateway, sam))('GET /rpc/account')).answer.lastName).toBe('Reed');
});
