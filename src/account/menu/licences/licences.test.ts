/*
 * Checks on one sample that cleanLicenceText joins broken lines, keeps paragraphs apart and starts
 * a paragraph at each bullet, even one in mid-line.
 */
import { expect, test } from 'vitest';
import { cleanLicenceText } from './licences';

test('the lines of a licence flow, its paragraphs and bullets stay, and so does every web address', () => {
  const text =
    'The  MIT License\r\n\r\n  Free of\ncharge, see\nhttps://example.com/mit\n\n* for one\n  thing * for two\n';
  expect(cleanLicenceText(text)).toBe(
    'The MIT License\n\nFree of charge, see https://example.com/mit\n\n* for one thing\n\n* for two',
  );
});
