import { Hono } from 'hono';
import * as v from 'valibot';
import { languageOf } from '../language.ts';
import { refuseUnreadable } from '../refuse-unreadable.ts';
import { refusalText } from '../sale/refusals.ts';
import type { SignedIn } from '../sign-in/signed-in-traveller.ts';
import { paymentRequest } from './payment-request.ts';
import type { Payments, RegisteredPayment } from './payments.ts';

const request = v.pipe(v.string(), v.parseJson(), paymentRequest);

/** What the app asks the payment operator with the traveller's token. */
export function paymentService(payments: Payments) {
  return new Hono<SignedIn>()
    .post('/register/VANTU', async (c) => {
      const payment = payments.register(c.var.traveller, v.parse(request, await c.req.text()));
      if (typeof payment === 'string') {
        return c.json({ message: refusalText(payment, languageOf(c.req.raw)) }, 409);
      }
      return c.json({ paymentToken: payment.token, paymentId: payment.entry.number });
    })
    .get('/status/:number{\\d+}', (c) => {
      const payment = payments.ofTraveller(c.var.traveller, Number(c.req.param('number')));
      if (!payment) return c.json({ message: 'No such payment' }, 404);
      return c.json({
        paymentOperatorToken: payment.token,
        paymentOperator: payment.operator,
        paymentId: payment.entry.number,
        paymentStatus: statusOf(payment),
      });
    })
    .onError(refuseUnreadable);
}

function statusOf({ entry, isCancelled }: RegisteredPayment) {
  switch (entry.state) {
    case 'open':
      return null;
    case 'taken':
      return 'PAID';
    case 'ended':
      return isCancelled ? 'CANCELED' : 'REJECT';
  }
}
