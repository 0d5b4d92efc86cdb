import { Hono } from 'hono';
import * as v from 'valibot';
import type { Account } from '../accounts/account.ts';
import { languageOf } from '../language.ts';
import { refuseUnreadable } from '../refuse-unreadable.ts';
import { saleMessage } from '../sale-message.ts';
import type { SaleCalls } from './sale-calls.ts';

const saleRequest = v.pipe(
  v.string(),
  v.parseJson(),
  v.looseObject({ urzadzenieNr: v.number(), metoda: v.string() }),
);

export function saleService<Traveller extends Account | undefined>(calls: SaleCalls<Traveller>) {
  return new Hono<{ Variables: { traveller: Traveller } }>()
    .post('/', async (c) => {
      const request = v.parse(saleRequest, await c.req.text());
      const answer = calls.get(request.metoda);
      if (!answer) return c.json({ bledy: [saleMessage(1, `Nieznana metoda: ${request.metoda}`)] });
      return c.json(answer(request, languageOf(c.req.raw), c.var.traveller));
    })
    .onError(refuseUnreadable);
}
