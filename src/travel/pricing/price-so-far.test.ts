import * as v from 'valibot';
import { expect, test } from 'vitest';
import { priceCheckResult } from '#records/price-check';
import { priceSoFar } from './price-so-far';

const [saver, flexible, bothWays, atHome] = v.parse(priceCheckResult, {
  ceny: [
    { oferta: 4, cena: 12_793, cenaEuro: 3_010 },
    { oferta: 2, cena: 17_043, cenaEuro: 4_010 },
    { oferta: 1, cena: 38_378, cenaEuro: 9_030 },
    { cena: 38_110 },
  ],
  kodKorelacji: '',
}).lines;

test.each([
  ['nothing yet', undefined, undefined, [0, 0, false]],
  ['the way there', saver, undefined, [12_793, 3_010, false]],
  ['both ways', saver, flexible, [29_836, 7_020, true]],
  ['one fare for both ways, in place of the one there', saver, bothWays, [38_378, 9_030, true]],
  ['one fare for both ways, while there is no other', undefined, bothWays, [38_378, 9_030, true]],
  ['both ways at home', atHome, atHome, [76_220, 0, true]],
  ['one way abroad and one at home, which has no price in euros', saver, atHome, [50_903, 0, true]],
])('the price so far is that of %s', (_, there, back, expected) => {
  const { price, inEuro, coversBothWays } = priceSoFar({ there, back }, back === bothWays);
  expect([price.gross, inEuro.gross, coversBothWays]).toEqual(expected);
});
