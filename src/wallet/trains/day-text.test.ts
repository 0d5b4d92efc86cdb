import { expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { now } from '#core/time/warsaw-time';
import { knownAtText } from './day-text';

test('what is known since yesterday names its day', async () => {
  await setLanguage('en');
  const evening = now().with({ hour: 20, minute: 0 });
  expect(knownAtText(evening)).toBe('20:00');
  expect(knownAtText(evening.subtract({ days: 1 }))).toMatch(/^\w{3} \d+ \w+, 20:00$/);
});
