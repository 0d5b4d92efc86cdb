import { expect, test } from 'vitest';
import { logged } from '#test-device';
import { logBannerLine, logException } from './log';

const red = (text: string) => `\u001b[31m${text}\u001b[0m`;

test.each([
  ['', '='.repeat(80)],
  ['OK', `${'='.repeat(39)} OK ${'='.repeat(37)}`],
  ['YSR', `${'='.repeat(38)} YSR ${'='.repeat(37)}`],
  ['x'.repeat(100), ` ${'x'.repeat(79)}`],
])('the banner of "%s" is a line of 80 characters with the title in its middle', (title, line) => {
  expect(logBannerLine(title)).toBe(line);
});

test('an error stands between red lines, and one that is logged meanwhile is left out', () => {
  const error = {
    toString: () => {
      logException('inner');
      return 'outer';
    },
  };
  logException(error, 'Biometria');
  const [top, text, bottom, ...more] = logged().split('\n');
  expect(top).toBe(red(logBannerLine('BIOMETRIA')));
  expect(text).toMatch(/^\S+\d\d:\d\d:\d\d\.\d{3}\+0[12]00\S+ \S+outer/);
  expect(bottom).toBe(red('='.repeat(80)));
  expect(more).toEqual([]);
});
