import { exitApplication } from '#core/app-state';
import { environment } from '#core/environment';
import { ApiError, hasDoneNothing } from '#core/gateway/api-error';
import { logException } from '#core/reports/log';
import { currentLanguage } from '#core/texts/translations';
import type { Clock } from '#core/time/clock';
import { completeWalletPayment, type OperatorAnswer, type OperatorWindow } from '#platform/payment-operator';
import { type PaymentSecret, registerPayment } from './calls/register-payment';
import { fetchTicketsState, withRegisteredFee } from './calls/sale-calls';
import { exchangeObstacle } from './exchanged-tickets';
import {
  assertOwner,
  bankPause,
  type Followed,
  followPayment,
  isOwner,
  makeNextCall,
  pause,
  takeFurther,
} from './follow-payment';
import { endOf, endWith, newFreePayment, newPayment, paidPayment } from './next-state';
import {
  amountOfOrder,
  type Confirming,
  hasLapsed,
  type Paying,
  type Payment,
  type PaymentOrder,
} from './payment-state';
import { inOneWindow, storeIfPossible, storePayment, whileRegistering } from './stored-payments';
import { type WayToPay, waysToPay } from './ways-to-pay';

/** How somebody wants to pay. */
export interface PaymentWish {
  readonly type: WayToPay;
  /** Six digits. */
  readonly blikCode?: string;
  /** What the screen says that it costs, in grosze. Nothing is sent unless the order adds up to it. */
  readonly amount: number;
}

export interface PaymentTools {
  readonly clock: Clock;
  /** Opened at the tap, for every way to pay that needs it. */
  readonly operator?: OperatorWindow | undefined;
}

/** How long the payment operator takes until it knows a new payment, in milliseconds. */
const operatorPause = 3_000;

/**
 * Pays an order as far as it gets. Until that is stored nothing has begun: whatever fails before rejects, and has changed
 * nothing.
 */
export async function payOrder(
  order: PaymentOrder,
  wish: PaymentWish,
  tools: PaymentTools,
): Promise<Followed> {
  const total = amountOfOrder(order);
  if (total !== wish.amount) throw new Error(`The order adds up to ${total}, not to ${wish.amount}`);
  const attempt = newPayment(order, wish.type, tools.clock.now());
  return begin(attempt, (stored) => startPayment(stored, wish, tools), tools.clock);
}

/** A journey that costs nothing is confirmed without a payment. */
export function confirmFreeOrder(order: PaymentOrder, clock: Clock): Promise<Followed> {
  return begin(newFreePayment(order, clock.now()), async (stored) => stored, clock);
}

async function begin<Attempt extends Paying | Confirming>(
  attempt: Attempt,
  start: (stored: Attempt) => Promise<Payment>,
  clock: Clock,
): Promise<Followed> {
  const tickets = await fetchTicketsState(attempt.order);
  if (tickets === 'other') return { payment: endWith(attempt, 'expired') };
  const obstacle = tickets === 'reserved' && (await exchangeObstacle(attempt.order));
  if (obstacle) return { payment: endWith(attempt, obstacle) };
  return inOneWindow(attempt, async () => {
    if (tickets === 'paid') {
      const payment = paidPayment(attempt);
      await storeIfPossible(payment);
      return { payment };
    }
    const complete = { ...attempt, order: await withRegisteredFee(attempt.order) };
    await storePayment(complete);
    return followPayment(await start(complete), clock);
  });
}

/** Does what can only be done while the app stays open, as nothing that it takes is ever stored. */
function startPayment(attempt: Paying, wish: PaymentWish, tools: PaymentTools): Promise<Payment> {
  switch (waysToPay[wish.type].by) {
    case 'code':
      return payByCode(attempt, wish.blikCode, tools.clock);
    case 'page':
      return payOnPage(attempt, tools);
    case 'wallet':
      return payByWallet(attempt, wish.amount, tools);
  }
}

async function payByCode(attempt: Paying, blikCode = '', clock: Clock): Promise<Payment> {
  const { payment } = await register(attempt, { blikCode }, clock);
  if (endOf(payment)) return payment;
  await clock.wait(operatorPause);
  // These codes try out what happens when a phone closes the app now.
  if (environment.name !== 'Prod' && /^77777\d$/.test(blikCode)) await stopApp();
  return payment;
}

function stopApp(): Promise<never> {
  exitApplication();
  return new Promise(() => {});
}

async function payOnPage(attempt: Paying, { clock, operator }: PaymentTools): Promise<Payment> {
  const { payment, token } = await register(attempt, {}, clock);
  if (!token || !operator) return payment;
  await clock.wait(operatorPause);
  assertOwner(payment.order);
  const page = operator.show(environment.paymentPage.replace('{token}', token));
  return untilPageLeft(
    payment,
    page.then(({ result }) => result),
    clock,
  );
}

/** The bank's answer may come while its page is still open, or looks so. */
async function untilPageLeft(
  payment: Payment,
  left: Promise<OperatorAnswer>,
  clock: Clock,
): Promise<Payment> {
  for (;;) {
    const answer = await Promise.race([left, clock.wait(bankPause)]);
    const at = clock.now();
    if (answer) return takeFurther(payment, { kind: 'pageLeft', answer, at });
    if (hasLapsed(payment, at)) return takeFurther(payment, { kind: 'pageLeft', answer: 'error', at });
    const event = await makeNextCall(payment, clock).catch(() => undefined);
    const after = event ? await takeFurther(payment, event) : payment;
    if (after !== payment) return after;
  }
}

/** The wallet first lets the traveller choose a card. Nothing is taken until the registered payment is completed. */
async function payByWallet(
  attempt: Paying,
  amount: number,
  { clock, operator }: PaymentTools,
): Promise<Payment> {
  const question = {
    merchant: `${environment.merchantId}`,
    amount: `${amount}`,
    language: currentLanguage(),
  };
  const chosen = await operator?.show(`${environment.walletPage}?${new URLSearchParams(question)}`);
  if (chosen?.result !== 'success') {
    return takeFurther(attempt, { kind: 'pageLeft', answer: chosen?.result ?? 'error', at: clock.now() });
  }
  const { payment, token } = await register(attempt, { walletMethod: chosen.method }, clock);
  if (!token) return payment;
  assertOwner(payment.order);
  const answer = await completeWalletPayment(`${environment.walletPage}/${token}`);
  return takeFurther(payment, { kind: 'pageLeft', answer, at: clock.now() });
}

interface Registration {
  readonly payment: Payment;
  readonly token?: string;
}

function register(attempt: Paying, secret: PaymentSecret, clock: Clock): Promise<Registration> {
  return whileRegistering(attempt, () => tryToRegister(attempt, secret, clock));
}

/** Has the payment registered, at the second attempt if need be. */
async function tryToRegister(attempt: Paying, secret: PaymentSecret, clock: Clock): Promise<Registration> {
  for (let tries = 1; ; tries += 1) {
    const isSent = navigator.onLine;
    try {
      // Where nothing is sent no bank is asked, so nobody has to fear for their money.
      if (!isSent) throw new ApiError('noConnection', 'A payment');
      const { paymentId, paymentToken } = await registerPayment(attempt.order, attempt.type, secret);
      const payment = await takeFurther(attempt, { kind: 'paymentRegistered', paymentId, at: clock.now() });
      return { payment, token: paymentToken };
    } catch (error) {
      logException(error);
      // The bank may already have been asked, and a second code would have it take the money twice.
      if (isSent && waysToPay[attempt.type].by === 'code' && !hasDoneNothing(error))
        return { payment: attempt };
      const isLast = tries === 2 || !isOwner(attempt.order);
      if (isLast) return { payment: await takeFurther(attempt, { kind: 'paymentRefused' }) };
      await clock.wait(pause);
    }
  }
}
