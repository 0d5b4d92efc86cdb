/**
 * What the payment operator shows in a browser, in place of its kit for phones. The app opens these pages in a window of their
 * own; anybody can try them by hand.
 *
 * - `/gateway/p24/pay/{paymentToken}`: a registered payment, to be paid by card or transfer.
 * - `/gateway/p24/wallet?merchant=100001&amount=58780&language=en`: the sheet of the phone's wallet, before the payment is
 *   registered. Its `method` goes into the registration as `p24_methodRefId`. Nothing is taken until the payment is then
 *   completed by `POST /gateway/p24/wallet/{paymentToken}`, which answers `{ "result": "success" }` or "error".
 *
 * Both come back to the app's `/payment-done.html#result=success`, or "error" or "cancel". It sends what stands behind the "#"
 * through the `BroadcastChannel` "payment" and closes its window:
 *
 *   { result: 'success', payment: paymentToken }   from a pay page
 *   { result: 'success', method: 'wallet-…' }      from a wallet
 *
 * A window that is just closed says nothing. None of this proves a payment: only its status does.
 */
import { type Context, Hono } from 'hono';
import { validator } from 'hono/validator';
import * as v from 'valibot';
import { refuseUnreadable } from '../refuse-unreadable.ts';
import { form } from '../sign-in/form.ts';
import { payPage, walletPage } from './payment-page.ts';
import type { Payments, RegisteredPayment } from './payments.ts';

const answerForm = v.object({ answer: v.picklist(['pay', 'refuse', 'cancel']) });

export function paymentPages(payments: Payments, merchant: string) {
  const walletQuestion = v.object({
    merchant: v.literal(merchant),
    amount: v.pipe(v.string(), v.digits(), v.toNumber(), v.minValue(1)),
    language: v.picklist(['pl', 'en', 'de', 'uk']),
  });
  const askedOfWallet = validator('query', (query) => v.parse(walletQuestion, query));

  return new Hono()
    .get('/pay/:token', (c) => {
      const payment = payments.withToken(c.req.param('token'));
      return payment?.entry.state === 'open' ? c.html(payPage(payment)) : backToApp(c, resultOf(payment));
    })
    .post('/pay/:token', form(answerForm), (c) => {
      const payment = payments.withToken(c.req.param('token'));
      if (payment) payments.answer(payment, c.req.valid('form').answer);
      return backToApp(c, resultOf(payment));
    })
    .get('/wallet', askedOfWallet, (c) => {
      const { language, amount } = c.req.valid('query');
      return c.html(walletPage(language, amount));
    })
    .post('/wallet', askedOfWallet, form(answerForm), (c) => {
      const { answer } = c.req.valid('form');
      if (answer === 'cancel') return backToApp(c, { result: 'cancel' });
      const method = payments.chooseCard({ amount: c.req.valid('query').amount, answer });
      return backToApp(c, { result: 'success', method });
    })
    .post('/wallet/:token', (c) => {
      const payment = payments.withToken(c.req.param('token'));
      if (payment?.card) payments.answer(payment, payment.card.answer);
      return c.json(resultOf(payment));
    })
    .onError(refuseUnreadable);
}

function backToApp(c: Context, told: Record<string, string>) {
  return c.redirect(`/payment-done.html#${new URLSearchParams(told)}`, 303);
}

/** None at all is an error, as after the gateway has begun anew. */
function resultOf(payment: RegisteredPayment | undefined) {
  const result = payment?.entry.state === 'taken' ? 'success' : payment?.isCancelled ? 'cancel' : 'error';
  return { result, payment: payment?.token ?? '' };
}
