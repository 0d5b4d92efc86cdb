import * as v from 'valibot';
import { expect, test } from 'vitest';
import { userAccount } from './user-account';

test('an account may lack any field, and name its owner in two ways', () => {
  expect(v.parse(userAccount, {})).toMatchObject({ id: 0, firstName: '', lastName: '', toRemove: false });
  expect(v.parse(userAccount, { name: 'Anna', surname: 'Nowak' })).toMatchObject({
    firstName: 'Anna',
    lastName: 'Nowak',
  });
});

test('only a plain "true" means that the account is being removed, and a date that is none is left out', () => {
  const answer = {
    toRemove: 'true',
    removeStartDate: 'soon',
    lockDate: '2024-03-05 10:00:00',
    language: null,
  };
  const account = v.parse(userAccount, answer);
  expect(account).toMatchObject({ toRemove: false, removeStartDate: undefined, language: undefined });
  expect(account.lockDate?.hour).toBe(10);
});
