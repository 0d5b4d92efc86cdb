import { expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { warsawTime } from '#core/time/warsaw-time';
import { removalText } from './removal-text';

test('the account that is being removed stands with the day of the request, where it is known', async () => {
  await setLanguage('en');
  const email = 'anna.nowak@example.com';
  const lines = (account: Parameters<typeof removalText>[0]) => removalText(account).split('\n').slice(1, -1);
  expect(lines({ email, removeStartDate: warsawTime(2027, 1, 4) })).toEqual([
    email,
    expect.stringMatching(/^Requested: .*4/),
    '',
  ]);
  expect(lines({ email })).toEqual([email, '']);
});
