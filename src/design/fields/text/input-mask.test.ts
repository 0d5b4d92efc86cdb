/*
 * Checks how typed text is laid into a mask, first as whole strings and then key by key. The
 * second table replays keys through `retype`, handing each result on as the state before the next
 * key, so a case covers a sequence of edits with its caret and not just one change. Postcodes go
 * through a plain mask, dates through `maskDate`, which may add zeros.
 */
import { expect, test } from 'vitest';
import { maskText, retype } from './input-mask';
import { maskDate } from './typed-date';

test.each([
  ['##-###', '', ''],
  ['##-###', '0', '0'],
  ['##-###', '00', '00-'],
  ['##-###', '00950', '00-950'],
  ['##-###', ' 00 950 Warszawa 12', '00-950'],
  ['###-###-##-##', 'PL 526 025 09 72', '526-025-09-72'],
  ['A-##', 'Kraków k 7 X12', 'K-71'],
])('the mask "%s" makes "%s" into "%s"', (mask, text, masked) => {
  expect(maskText(mask, text)).toBe(masked);
  // Masking twice must change nothing, because `TextField` formats its value again when it is
  // left.
  expect(maskText(mask, masked)).toBe(masked);
});

const postcode = (text: string) => maskText('##-###', text);

/** Types keys one after the other, as a browser would hand them on: "<" deletes, "|" is the caret. */
function press(format: (text: string) => string, start: string, keys: string): string {
  let text = start.replace('|', '');
  let caret = start.includes('|') ? start.indexOf('|') : text.length;
  for (const key of keys) {
    // Without the lower bound a "<" at caret 0 would slice to -1 and keep all but the last
    // character.
    const head = key === '<' ? text.slice(0, Math.max(0, caret - 1)) : text.slice(0, caret) + key;
    // `text` still holds the content before this key, which `retype` compares with the new one to
    // recognise a deletion.
    const entry = retype(format, text, { text: head + text.slice(caret), caret: head.length });
    text = entry.text;
    caret = entry.caret;
  }
  return `${text.slice(0, caret)}|${text.slice(caret)}`;
}

// A full field, traced: "3" before "00-950" makes six digits, one more than the mask holds, so the
// first 0 of the tail goes and "3|0-950" is left. "1" then pushes out the other 0: "31|-950".
test.each([
  ['the hyphen comes by itself', postcode, '', '00', '00-|'],
  ['typing the hyphen too does no harm', postcode, '', '00-950', '00-950|'],
  ['everything can be deleted', postcode, '00-950', '<<<<<<', '|'],
  ['a digit in the middle can be corrected', postcode, '00-9|50', '<1', '00-1|50'],
  ['deleting the hyphen only passes it', postcode, '00-|950', '<<7', '07|-950'],
  ['a full field takes a digit in place of the next', postcode, '|00-950', '31', '31|-950'],
  ['a letter in the middle changes nothing', postcode, '00|-950', 'x', '00|-950'],
  ['a missing digit moves the others on', postcode, '0|0-95', '1', '01|-095'],
  ['a date without zeros', maskDate, '', '5.3.2024', '05.03.2024|'],
  ['a date on a keyboard without a point', maskDate, '', '532024', '05.03.2024|'],
  ['a date with its zeros', maskDate, '', '05032024', '05.03.2024|'],
  ['a late day of a late month', maskDate, '', '31122024', '31.12.2024|'],
  ['another day in a full date', maskDate, '05|.03.2024', '<<12', '12|.03.2024'],
])('%s', (_, format, start, keys, end) => {
  expect(press(format, start, keys)).toBe(end);
});
