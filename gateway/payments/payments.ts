import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/account.ts';
import type { Language } from '../language.ts';
import type { Books, Payment } from '../sale/books.ts';
import type { RefusedSale } from '../sale/refusals.ts';
import { askBank, type BankPauses } from './blik-bank.ts';
import type { PaymentRequest } from './payment-request.ts';

/** What the payment operator knows of a payment beside the books. */
export interface RegisteredPayment {
  readonly token: string;
  readonly operator: PaymentRequest['operator'];
  readonly buyer: string;
  readonly language: Language;
  /** As it stands in the books. */
  readonly entry: Payment;
  /** The one that was chosen in the phone's wallet. */
  readonly card: WalletCard | undefined;
  isCancelled: boolean;
}

/** Stands for a card of the phone's wallet, for payments of one amount. */
interface WalletCard {
  readonly amount: number;
  /** What its bank does. */
  readonly answer: 'pay' | 'refuse';
}

type PaymentAnswer = 'pay' | 'refuse' | 'cancel';

export type Payments = ReturnType<typeof createPayments>;

/** What the payment operator remembers. The money itself stands in the books. */
export function createPayments(books: Books, pauses: BankPauses) {
  const payments: RegisteredPayment[] = [];
  const cards = new Map<string, WalletCard>();

  /** The first answer counts, and none of them once the payment has ended in another way. */
  function answer(payment: RegisteredPayment, given: PaymentAnswer): void {
    const { entry } = payment;
    if (entry.state !== 'open') return;
    if (given === 'pay' && books.takeMoney(entry.number)) return;
    payment.isCancelled = given === 'cancel';
    books.endPayment(entry.number);
  }

  return {
    answer,
    /** One that its traveller pays: a BLIK payment lies with the bank already. */
    withToken: (token: string) =>
      payments.find((payment) => payment.token === token && payment.operator === 'P24'),
    ofTraveller: ({ id }: Account, number: number) =>
      payments.find(({ entry }) => entry.owner === id && entry.number === number),

    /** Gives what is to be told to the app, or why it can't be paid. */
    register: ({ id }: Account, request: PaymentRequest): RegisteredPayment | RefusedSale => {
      const { operator, buyer, language, items, walletMethod, blikCode } = request;
      const card = cards.get(walletMethod);
      const amount = items.reduce((sum, item) => sum + item.amount, 0);
      if (walletMethod && card?.amount !== amount) return 'otherAmount';

      const entry = books.beginPayment(id, items);
      if (typeof entry === 'string') return entry;
      const payment = { token: randomUUID(), operator, buyer, language, entry, card, isCancelled: false };
      payments.push(payment);
      if (operator === 'P24Blik') {
        void askBank(blikCode, pauses).then((isPaid) => answer(payment, isPaid ? 'pay' : 'refuse'));
      }
      return payment;
    },

    /** Gives the name by which a payment of this amount can be registered. */
    chooseCard: (card: WalletCard): string => {
      const method = `wallet-${randomUUID()}`;
      cards.set(method, card);
      return method;
    },
  };
}
