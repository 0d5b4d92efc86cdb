import * as v from 'valibot';
import type { ConnectionPrice } from '../../../journey/pricing/connection-prices';
import { priceCheckResult } from '../../../records/price-check';

/** What a seat costs in each class, in grosze, as the sale service tells it. */
export function examplePrice(firstClass: number, secondClass: number): ConnectionPrice {
  const ceny = [firstClass, secondClass].map((cena, place) => ({
    cena,
    klasa: place + 1,
    rodzajMiejscaKod: 1,
  }));
  return { ...v.parse(priceCheckResult, { ceny, kodKorelacji: '' }), state: 'loaded', optional: true };
}
