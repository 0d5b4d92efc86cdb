import { Hono } from 'hono';
import * as v from 'valibot';
import { languageOf } from '../language.ts';
import { saleMessage } from '../sale-message.ts';
import { checkDiscounts } from './discount-check.ts';
import { checkPrice } from './price-check.ts';
import { discountQuestion, priceQuestion } from './price-question.ts';

const saleRequest = v.pipe(
  v.string(),
  v.parseJson(),
  v.looseObject({ urzadzenieNr: v.number(), metoda: v.string() }),
);

export function saleService() {
  return new Hono()
    .post('/', async (c) => {
      const request = v.parse(saleRequest, await c.req.text());
      switch (request.metoda) {
        case 'sprawdzCene':
          return c.json(checkPrice(v.parse(priceQuestion, request), languageOf(c.req.raw)));
        case 'sprawdzZnizki':
          return c.json(checkDiscounts(v.parse(discountQuestion, request), languageOf(c.req.raw)));
        default:
          return c.json({ bledy: [saleMessage(1, `Nieznana metoda: ${request.metoda}`)] });
      }
    })
    .onError((error, c) => {
      if (!(error instanceof v.ValiError)) throw error;
      return c.json({ message: v.summarize(error.issues) }, 400);
    });
}
