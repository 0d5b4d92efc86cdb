import { beforeEach, expect, test } from 'vitest';
import { queryClient } from '#core/queries';
import { logIn } from '#core/session/session';
import { setLanguage } from '#core/texts/translations';
import { type InvoiceData, noInvoiceData } from '#records/invoice-data';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { removeInvoiceAddress, saveInvoiceAddress } from './invoice-address';

const anna: InvoiceData = {
  ...noInvoiceData,
  kind: 'personal',
  firstName: 'Anna',
  lastName: 'Nowak',
  street: 'Długa',
  houseNumber: '12',
  postCode: '00-238',
  city: 'Warszawa',
};
const path = '/gateway/private/sso/user_resource/detail/*';

/** What a view would show that has asked for it. */
const shown = () => queryClient.getQueryData(['invoiceAddress']);

beforeEach(async () => {
  gateway.beginAnew();
  await setLanguage('en');
  await logIn('sam.reed@example.com', 'Coach5-Seat61!');
  queryClient.clear();
});

test('a buyer is added, changed and removed; each time the service says so, and what it holds is shown', async () => {
  expect(await saveInvoiceAddress(anna)).toBe('Your billing details are saved.');
  expect(shown()).toEqual(anna);
  await saveInvoiceAddress({ ...anna, city: 'Gdynia' });
  expect(requestsTo('/edit_address')).toHaveLength(1);
  expect(shown()).toMatchObject({ city: 'Gdynia' });
  expect(await removeInvoiceAddress()).toBe('Your billing details are deleted.');
  expect(shown()).toBeNull();
});

test.each(['', 'null'])(
  'where the service answers "%s" no buyer is stored, and one can be added',
  async (text) => {
    gateway.faults.add({ path, method: 'GET', text, times: 1 });
    await saveInvoiceAddress(anna);
    expect(shown()).toEqual(anna);
  },
);

test('a lost answer is no success, but what was done is shown, and can be done again', async () => {
  gateway.faults.add({ path, method: 'POST', dropAnswer: true, times: 1 });
  await expect(saveInvoiceAddress(anna)).rejects.toMatchObject({ kind: 'noConnection' });
  expect(shown()).toEqual(anna);
  await saveInvoiceAddress(anna);

  gateway.faults.add({ path, method: 'DELETE', dropAnswer: true, times: 1 });
  await expect(removeInvoiceAddress()).rejects.toMatchObject({ kind: 'noConnection' });
  expect(shown()).toBeNull();
  expect(await removeInvoiceAddress()).toBe('');
});

test.each([{ text: '<html>' }, { status: 500 }])('the answer %j to a change is no success', async (fault) => {
  await saveInvoiceAddress(anna);
  gateway.faults.add({ path, method: 'POST', ...fault });
  await expect(saveInvoiceAddress({ ...anna, city: 'Gdynia' })).rejects.toThrow();
  expect(shown()).toEqual(anna);
});
