/*
 * Checks which messages of a price answer are shown to the traveller, in which order and with
 * which flag. The answers are written in the raw form of the service and go through
 * priceCheckResult first, so the tests also depend on how that schema reads them.
 */
import * as v from 'valibot';
import { expect, test } from 'vitest';
import { priceCheckResult } from '#records/price-check';
import { choiceOf } from '#records/price-line';
import { priceRemarks } from './price-remarks';

const second = { rodzajMiejscaKod: 1, klasa: 2, cena: 4_900 };
const first = { rodzajMiejscaKod: 1, klasa: 1, cena: 9_900 };
const last = { komunikatKod: 999, komunikatTekst: 'Last places' };
const refused = { komunikatKod: 11, komunikatTekst: 'No student discount' };

/**
 * The number chosen is an index into the lines after parsing. Leaving it out means that no class
 * is chosen, which is different from 0, the first one.
 */
function remarksOn(ceny: readonly object[], chosen?: number, komunikat = '') {
  const answer = v.parse(priceCheckResult, { ceny, komunikat, kodKorelacji: '' });
  const line = chosen === undefined ? undefined : answer.lines[chosen];
  return priceRemarks(answer, line && choiceOf(line));
}

test.each([
  ['each class speaks while none is chosen', [second, { ...first, ...last }], undefined, ['Last places']],
  ['only the chosen one does later', [second, { ...first, ...last }], 0, []],
  ['and says the same then', [second, { ...first, ...last }], 1, ['Last places']],
  ['a class without a price is silent', [second, { ...first, ...last, cena: 0 }], undefined, []],
  ['so is a remark for the staff', [{ ...second, ...last, komunikatKod: 145 }], undefined, []],
])('%s', (_, lines, chosen, texts) => {
  expect(remarksOn(lines, chosen).map(([text]) => text)).toEqual(texts);
});

test('a refused discount is the matter of the party, a note on the price isn’t', () => {
  expect(remarksOn([{ ...second, ...refused }], undefined, 'Note')).toEqual([
    ['Note', false],
    ['No student discount', true],
  ]);
});
