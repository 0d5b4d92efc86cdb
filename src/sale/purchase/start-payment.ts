import { exitApplication } from '#core/app-state';
import { environment } from '#core/environment';
import { hasDoneNothing } from '#core/gateway/api-error';
import { logException } from '#core/reports/log';
import { currentLanguage } from '#core/texts/translations';
import { completeWalletPayment, type OperatorAnswer, type OperatorWindow } from '#platform/payment-operator';
import { type PaymentSecret, registerPayment } from './calls/register-payment';
import type { Clock } from './clock';
import { act, assertOwner, bankPause, happen, pause } from './drive-purchase';
import { endOf } from './next-state';
import type { Paying, PaymentType, Purchase } from './purchase-state';
import { whileRegistering } from './stored-purchases';

export interface Payment {
  readonly type: PaymentType;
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

/** Does what can only be done while the app stays open, as nothing that it takes is ever stored. */
export async function startPayment(
  attempt: Paying,
  payment: Payment,
  tools: PaymentTools,
): Promise<Purchase> {
  switch (payment.type) {
    case 'Blik':
      return payByBlik(attempt, payment.blikCode, tools.clock);
    case 'P24WebView':
      return payOnPage(attempt, tools);
    case 'GooglePay':
    case 'ApplePay':
      return payByWallet(attempt, payment.amount, tools);
    case 'Card':
    case 'Unknown':
      throw new Error(`There is no way to pay by ${payment.type}`);
  }
}

async function payByBlik(attempt: Paying, blikCode = '', clock: Clock): Promise<Purchase> {
  const { purchase } = await register(attempt, { blikCode }, clock);
  if (endOf(purchase)) return purchase;
  await clock.wait(operatorPause);
  // These codes try out what happens when a phone closes the app now.
  if (environment.name !== 'Prod' && /^77777\d$/.test(blikCode)) await stopApp();
  return purchase;
}

function stopApp(): Promise<never> {
  exitApplication();
  return new Promise(() => {});
}

async function payOnPage(attempt: Paying, { clock, operator }: PaymentTools): Promise<Purchase> {
  const { purchase, token } = await register(attempt, {}, clock);
  if (!token || !operator) return purchase;
  await clock.wait(operatorPause);
  assertOwner(purchase.order);
  const page = operator.show(environment.paymentPage.replace('{token}', token));
  return untilPageLeft(
    purchase,
    page.then(({ result }) => result),
    clock,
  );
}

/** The bank's answer may come while its page is still open, or looks so. */
async function untilPageLeft(
  purchase: Purchase,
  left: Promise<OperatorAnswer>,
  clock: Clock,
): Promise<Purchase> {
  for (;;) {
    const answer = await Promise.race([left, clock.wait(bankPause)]);
    const at = clock.now();
    if (answer) return happen(purchase, { kind: 'pageLeft', answer, at });
    if (at > purchase.order.deadline) return happen(purchase, { kind: 'pageLeft', answer: 'error', at });
    const event = await act(purchase, clock).catch(() => undefined);
    const after = event ? await happen(purchase, event) : purchase;
    if (after !== purchase) return after;
  }
}

/** The wallet first lets the traveller choose a card. Nothing is taken until the registered payment is completed. */
async function payByWallet(
  attempt: Paying,
  amount: number,
  { clock, operator }: PaymentTools,
): Promise<Purchase> {
  const question = {
    merchant: `${environment.merchantId}`,
    amount: `${amount}`,
    language: currentLanguage(),
  };
  const chosen = await operator?.show(`${environment.walletPage}?${new URLSearchParams(question)}`);
  if (chosen?.result !== 'success') {
    return happen(attempt, { kind: 'pageLeft', answer: chosen?.result ?? 'error', at: clock.now() });
  }
  const { purchase, token } = await register(attempt, { walletMethod: chosen.method }, clock);
  if (!token) return purchase;
  assertOwner(purchase.order);
  const answer = await completeWalletPayment(`${environment.walletPage}/${token}`);
  return happen(purchase, { kind: 'pageLeft', answer, at: clock.now() });
}

interface Registration {
  readonly purchase: Purchase;
  readonly token?: string;
}

function register(attempt: Paying, secret: PaymentSecret, clock: Clock): Promise<Registration> {
  return whileRegistering(attempt, () => tryToRegister(attempt, secret, clock));
}

/** Has the payment registered, at the second attempt if need be. */
async function tryToRegister(attempt: Paying, secret: PaymentSecret, clock: Clock): Promise<Registration> {
  for (let tries = 1; ; tries += 1) {
    try {
      const { paymentId, paymentToken } = await registerPayment(attempt.order, attempt.type, secret);
      const purchase = await happen(attempt, { kind: 'paymentRegistered', paymentId, at: clock.now() });
      return { purchase, token: paymentToken };
    } catch (error) {
      logException(error);
      // The bank may already have been asked, and a second code would have it take the money twice.
      if (attempt.type === 'Blik' && !hasDoneNothing(error)) return { purchase: attempt };
      if (tries === 2) return { purchase: await happen(attempt, { kind: 'paymentRefused' }) };
      await clock.wait(pause);
    }
  }
}
