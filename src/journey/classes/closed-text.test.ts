import * as v from 'valibot';
import { beforeAll, expect, test } from 'vitest';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { priceCheckResult } from '#records/price-check';
import { closedText } from './closed-text';

beforeAll(async () => {
  await setLanguage('en');
  await loadRoomTexts();
});

test.each([
  [{}, undefined],
  [{ komunikatKod: 999 }, undefined],
  [{ cena: -1, komunikatKod: 30 }, 'Sold out'],
  [{ cena: 0, komunikatKod: 999 }, 'Sold out'],
  [{ cena: 0 }, 'Not available'],
  [{ komunikatKod: 30 }, 'Not available'],
  [{ komunikatKod: 11 }, 'Not with your discount'],
  [{ komunikatKod: 1100 }, 'Not with your discount'],
])('a class with %j is closed because: %s', (line, reason) => {
  const answer = { ceny: [{ rodzajMiejscaKod: 1, klasa: 2, cena: 1_234, ...line }], kodKorelacji: '' };
  expect(v.parse(priceCheckResult, answer).lines.map(closedText)).toEqual([reason]);
});
