import type { TakenPlaces } from '../availability/free-places.ts';
import { currentTime } from '../warsaw-time.ts';
import type { RefusedSale } from './refusals.ts';
import { isForAnimal, type Ticket } from './ticket.ts';
import { timeText } from './time-text.ts';

/** While a ticket is returning, somebody looks at it before the money goes back. */
export type TransactionState = 'reserved' | 'paid' | 'cancelled' | 'returning' | 'refunded' | 'lapsed';

/** Whatever has a number and a price of its own: a ticket, the luggage added to it, or a fee. */
export interface Transaction {
  readonly number: number;
  /** The account that it was registered for. */
  readonly owner: number;
  /** The number of the ticket that it belongs to, or its own. */
  readonly purchase: number;
  /** A fee can be paid or left, whatever else is paid. */
  readonly isFee: boolean;
  readonly name: string;
  /** In grosze, as all amounts are. */
  readonly price: number;
  state: TransactionState;
  /** A payment has to begin before, in milliseconds since 1970. */
  readonly deadline: number;
}

/** Whose money moved, and why: a purchase, the app that gave it back, a returned ticket, or tickets that had lapsed. */
export interface Movement {
  /** Below zero where it went back. */
  readonly amount: number;
  readonly at: number;
  readonly by: 'traveller' | 'app' | 'return' | 'lapse';
}

export interface Payment {
  readonly number: number;
  readonly owner: number;
  readonly transactions: readonly number[];
  readonly amount: number;
  readonly begunAt: number;
  /** Its tickets are held so long, and later no money is taken. */
  readonly openUntil: number;
  /**
   * - `open`: money may still be taken
   * - `taken`: it was
   * - `ended`: refused, cancelled or given back, so that nothing can be taken any more
   */
  state: 'open' | 'taken' | 'ended';
  /** Whether tickets have become valid by it. Until then its money can be given back. */
  isSpent: boolean;
  readonly movements: Movement[];
}

/** One thing to pay, as the payment operator is told of it. */
export interface PaymentItem {
  readonly transaction: number;
  readonly amount: number;
}

/** A ticket as it was sold. What became of it, its transaction tells. */
export interface SoldTicket {
  readonly ticket: Ticket;
  /** The keys of those that are taken for it. */
  readonly places: readonly string[];
  /** What its fare promised to give back, in percent. Only tickets abroad differ in that. */
  readonly promisedRefund?: number | undefined;
  /** The first ticket of the purchase that it was bought in place of. */
  readonly replaces?: number | undefined;
  /** Of a journey that was sold on several tickets, the number of the first one, which this one isn't. */
  readonly continues?: number;
}

/** A ticket that was given back, by the number of its transaction. */
export interface TicketReturn {
  readonly ticket: number;
  readonly paid: number;
  readonly refund: number;
  /** The new ticket, in an exchange. */
  readonly exchangedFor: number | null;
  /** For the traveller. */
  readonly reason: string;
  /** When the money goes back. Until then somebody looks at it. */
  readonly endsAt: number;
}

/** What a traveller has bought at once, by its first ticket. */
export interface Purchase {
  readonly ticket: Ticket;
  readonly isReturned: boolean;
}

export interface Invoice {
  readonly series: string;
  readonly number: string;
  readonly owner: number;
  readonly issuedAt: number;
  readonly buyer: InvoiceBuyer;
  readonly tickets: readonly Ticket[];
}

export interface InvoiceBuyer {
  readonly name: string;
  readonly street: string;
  readonly houseNumber: string;
  readonly apartmentNumber: string;
  readonly postCode: string;
  readonly city: string;
  readonly country: string;
  /** Empty for who has none. */
  readonly taxNumber: string;
}

export type Books = ReturnType<typeof createBooks>;

const bought: readonly TransactionState[] = ['paid', 'returning', 'refunded'];

/** Of the time that places are held: so much more for a payment that has begun in time. */
const extension = 1 / 3;

/** The owner of what was sold at a ticket office and lies in no account. */
export const nobody = 0;

const numbersSince = Date.UTC(2024, 0);

/**
 * What the stand-in has sold, and the money for it. Whatever was registered ends as paid, cancelled or lapsed, and only what
 * was paid can be returned. Times are in milliseconds.
 */
export function createBooks(taken: TakenPlaces, holdingTime: number) {
  const transactions = new Map<number, Transaction>();
  const tickets = new Map<number, SoldTicket>();
  const payments = new Map<number, Payment>();
  const returns: TicketReturn[] = [];
  const invoices: Invoice[] = [];
  const given = new Set<number>();

  /** Numbers follow the clock. So books that begin anew give none twice, and the same one to what was bought long before. */
  function nextNumber(): number {
    let number = Math.floor((currentTime() - numbersSince) / 1000);
    while (given.has(number)) number += 1;
    given.add(number);
    return number;
  }

  function partsOf(purchase: number, state?: TransactionState): readonly Transaction[] {
    return [...transactions.values()].filter((part) => {
      return part.purchase === purchase && (state === undefined || part.state === state);
    });
  }

  /** All that the numbers name, if it belongs to the traveller. */
  function ownOnes(owner: number, numbers: readonly number[]): readonly Transaction[] | undefined {
    const found = numbers.flatMap((number) => transactions.get(number) ?? []);
    const isWhole = found.length > 0 && found.length === new Set(numbers).size;
    return isWhole && found.every((transaction) => transaction.owner === owner) ? found : undefined;
  }

  function heldUntil({ purchase, deadline }: Transaction): number {
    const begun = [...payments.values()].filter((payment) => {
      const isForIt = payment.transactions.some((one) => transactions.get(one)?.purchase === purchase);
      return payment.state !== 'ended' && isForIt;
    });
    return Math.max(deadline, ...begun.map(({ openUntil }) => openUntil));
  }

  /** Whether money for one of these lies there already, also if its ticket isn't valid yet. */
  function isPaidFor(numbers: readonly number[]): boolean {
    return [...payments.values()].some(({ state, transactions: paidFor }) => {
      return state === 'taken' && paidFor.some((number) => numbers.includes(number));
    });
  }

  function leave(transaction: Transaction, state: 'cancelled' | 'lapsed' | 'returning'): void {
    transaction.state = state;
    for (const place of tickets.get(transaction.number)?.places ?? []) {
      if (!isHeld(place)) taken.delete(place);
    }
  }

  /** Whether a ticket has this place. In an exchange, the old one and the new one can have the same. */
  function isHeld(place: string): boolean {
    return [...tickets].some(([number, { places }]) => {
      const state = transactions.get(number)?.state;
      return (state === 'reserved' || state === 'paid') && places.includes(place);
    });
  }

  function move(payment: Payment, amount: number, by: Movement['by'], at = currentTime()): void {
    payment.movements.push({ amount, at, by });
  }

  function add(transaction: Omit<Transaction, 'number' | 'state'>, number = nextNumber()): Transaction {
    const added: Transaction = { ...transaction, number, state: 'reserved' };
    transactions.set(number, added);
    return added;
  }

  function changeSold(number: number, change: Partial<SoldTicket>): void {
    const sold = tickets.get(number);
    if (sold) tickets.set(number, { ...sold, ...change });
  }

  function changeTicket(number: number, change: Partial<Ticket>): void {
    const sold = tickets.get(number);
    if (sold) changeSold(number, { ticket: { ...sold.ticket, ...change } });
  }

  /** The first ticket of what was bought together, by the number of any of its tickets. */
  function firstOf(number: number): number {
    const owner = transactions.get(number)?.purchase ?? number;
    return tickets.get(owner)?.continues ?? owner;
  }

  /** All tickets of a journey, by the number of any of them. */
  function journeyOf(number: number): readonly SoldTicket[] {
    const first = firstOf(number);
    return [...tickets].flatMap(([one, sold]) => (firstOf(one) === first ? sold : []));
  }

  /** A ticket's own transaction, and those of what is only counted on it. */
  function countedOn(number: number): readonly Transaction[] {
    return [...transactions.values()].filter((part) => {
      return part.number === number || (part.purchase === number && !part.isFee && !tickets.has(part.number));
    });
  }

  function endReturn({ ticket, refund, reason, endsAt }: TicketReturn): void {
    for (const part of countedOn(ticket)) part.state = 'refunded';
    changeTicket(ticket, { zwrotData: timeText(endsAt), zwrotKwota: refund, zwrotOpis: reason });
    const payment = [...payments.values()].find((one) => one.isSpent && one.transactions.includes(ticket));
    if (payment && refund > 0) move(payment, -refund, 'return', endsAt);
  }

  /** Why these can't be paid, or not by themselves. */
  function whyNotPayable(wanted: readonly Transaction[]): RefusedSale | undefined {
    for (const { state } of wanted) if (state !== 'reserved') return state;
    const left = wanted
      .flatMap(({ purchase }) => partsOf(purchase, 'reserved'))
      .some((part) => !part.isFee && part.price > 0 && !wanted.includes(part));
    return left ? 'incomplete' : undefined;
  }

  return {
    transactions: transactions as ReadonlyMap<number, Transaction>,
    tickets: tickets as ReadonlyMap<number, SoldTicket>,
    payments: payments as ReadonlyMap<number, Payment>,
    returns: returns as readonly TicketReturn[],
    invoices: invoices as readonly Invoice[],
    nextNumber,

    /** Brings the books up to date. It is done before each call, as nothing happens by itself in between. */
    settle: (): void => {
      const now = currentTime();
      for (const transaction of transactions.values()) {
        if (transaction.state === 'reserved' && heldUntil(transaction) <= now) leave(transaction, 'lapsed');
      }
      for (const payment of payments.values()) {
        const paidFor = payment.transactions.flatMap((number) => transactions.get(number) ?? []);
        if (payment.isSpent || paidFor.every(({ state }) => state === 'reserved')) continue;
        if (payment.state === 'open') payment.state = 'ended';
        // An app that knows of the payment has had the time to give it back.
        if (payment.state === 'taken' && payment.openUntil + holdingTime <= now) {
          payment.state = 'ended';
          move(payment, -payment.amount, 'lapse');
        }
      }
      for (const begun of returns) {
        const { state } = transactions.get(begun.ticket) ?? {};
        if (state === 'returning' && begun.endsAt <= now) endReturn(begun);
      }
    },

    /** Holds a ticket and its places for the traveller. */
    hold: (owner: number, sold: SoldTicket): Transaction => {
      const { transakcjaNr: number, ofertaNazwa: name, cena: price } = sold.ticket;
      tickets.set(number, sold);
      for (const place of sold.places) taken.add(place);
      const deadline = currentTime() + holdingTime;
      return add({ owner, purchase: number, isFee: false, name, price, deadline }, number);
    },

    /** Adds something to a ticket that is still to be paid, with a price of its own. */
    addTo: (ticket: Transaction, part: Pick<Transaction, 'isFee' | 'name' | 'price'>): Transaction => {
      const { owner, purchase, deadline } = ticket;
      return add({ ...part, owner, purchase, deadline });
    },

    /** Adds a ticket for somebody who travels along. */
    addTicketTo: ({ owner, purchase, deadline }: Transaction, ticket: Ticket): Transaction => {
      const { transakcjaNr: number, ofertaNazwa: name, cena: price } = ticket;
      tickets.set(number, { ticket, places: [] });
      return add({ owner, purchase, isFee: false, name, price, deadline }, number);
    },

    changeTicket,

    partsOf,

    countedOn,

    firstOf,

    journeyOf,

    /** The keys of the places that a journey has by now, by the number of any of its tickets. */
    placesOf: (number: number): readonly string[] => {
      return journeyOf(number).flatMap(({ ticket: { transakcjaNr }, places }) => {
        return transactions.get(transakcjaNr)?.state === 'paid' ? places : [];
      });
    },

    /** Makes a ticket the next one of the journey that begins with another ticket. */
    continueJourney: (first: number, next: number): void => changeSold(next, { continues: first }),

    /** When the places were held for a ticket. */
    heldSince: ({ deadline }: Transaction): number => deadline - holdingTime,

    /** What the traveller has paid, whether or not it was returned since. */
    purchasesOf: (owner: number): readonly Purchase[] => {
      return [...tickets].flatMap(([number, { ticket }]) => {
        const transaction = transactions.get(number);
        if (transaction?.owner !== owner || !bought.includes(transaction.state)) return [];
        if (firstOf(number) !== number) return [];
        const travellers = journeyOf(number).filter((one) => !isForAnimal(one.ticket));
        return { ticket, isReturned: travellers.every((one) => one.ticket.zwrotData !== '') };
      });
    },

    /** Puts a ticket into a traveller's account, or into nobody's. It stays valid for whoever holds it. */
    changeOwner: (number: number, owner: number): void => {
      for (const part of partsOf(number)) transactions.set(part.number, { ...part, owner });
    },

    /** The traveller's own ticket, by the number of its transaction. */
    ownTicket: (owner: number, number: number) => {
      const transaction = transactions.get(number);
      const sold = tickets.get(number);
      return transaction?.owner === owner && sold ? { transaction, ...sold } : undefined;
    },

    /** A ticket by what is printed on it, and whose it is. */
    findTicket: (series: string, number: number) => {
      const found = [...tickets.values()].find(({ ticket: { biletSeria, biletNr } }) => {
        return biletSeria === series && biletNr === number;
      });
      const transaction = found && transactions.get(found.ticket.transakcjaNr);
      return transaction && { owner: transaction.owner, state: transaction.state, ticket: found.ticket };
    },

    /** Gives up a ticket with all that belongs to it. */
    cancel: (owner: number, number: number): RefusedSale | undefined => {
      const [ticket] = ownOnes(owner, [number]) ?? [];
      if (ticket?.purchase !== number) return 'unknownTicket';
      const { state } = ticket;
      if (state === 'paid' || state === 'returning' || state === 'refunded') return state;
      for (const part of partsOf(number, 'reserved')) leave(part, 'cancelled');
      return undefined;
    },

    /** Begins a payment for things that may still be paid, at exactly their price. */
    beginPayment: (owner: number, items: readonly PaymentItem[]): Payment | RefusedSale => {
      const numbers = items.map(({ transaction }) => transaction);
      const wanted = ownOnes(owner, numbers);
      if (wanted?.length !== items.length) return 'unknownTicket';
      const refusal = whyNotPayable(wanted);
      if (refusal) return refusal;
      if (isPaidFor(numbers)) return 'paid';
      const now = currentTime();
      if (wanted.some(({ deadline }) => deadline <= now)) return 'lapsed';
      const hasPrice = ({ transaction, amount }: PaymentItem) =>
        transactions.get(transaction)?.price === amount;
      if (!items.every(hasPrice)) return 'otherAmount';
      const payment: Payment = {
        number: nextNumber(),
        owner,
        transactions: numbers,
        amount: items.reduce((sum, { amount }) => sum + amount, 0),
        begunAt: now,
        openUntil: Math.min(...wanted.map(({ deadline }) => deadline)) + holdingTime * extension,
        state: 'open',
        isSpent: false,
        movements: [],
      };
      payments.set(payment.number, payment);
      return payment;
    },

    /** The traveller or their bank pays. Takes nothing, and says so, where it is too late or was done before. */
    takeMoney: (number: number): boolean => {
      const payment = payments.get(number);
      const isHeld = payment?.transactions.every((one) => transactions.get(one)?.state === 'reserved');
      if (payment?.state !== 'open' || !isHeld || payment.openUntil <= currentTime()) return false;
      if (isPaidFor(payment.transactions)) return false;
      payment.state = 'taken';
      move(payment, payment.amount, 'traveller');
      return true;
    },

    /** The bank refuses, or the traveller cancels: nothing will be taken. */
    endPayment: (number: number): void => {
      const payment = payments.get(number);
      if (payment?.state === 'open') payment.state = 'ended';
    },

    /** Makes tickets valid for the money that was taken for them, or that cost nothing. */
    confirm: (
      owner: number,
      numbers: readonly number[],
      told: Pick<Ticket, 'podroznyNazwa' | 'platnoscSposobKod' | 'platnoscNr'>,
    ): RefusedSale | undefined => {
      const wanted = ownOnes(owner, numbers);
      if (!wanted) return 'unknownTicket';
      const refusal = whyNotPayable(wanted);
      if (refusal) return refusal;
      if (wanted.some(({ price }) => price > 0)) {
        const payment = payments.get(told.platnoscNr);
        const isFor = isSameSet(payment?.transactions ?? [], numbers);
        if (payment?.state !== 'taken' || payment.isSpent || !isFor) return 'noMoney';
        payment.isSpent = true;
      }
      const free = wanted
        .flatMap(({ purchase }) => partsOf(purchase, 'reserved'))
        .filter(({ isFee, price }) => !isFee && price === 0);
      for (const transaction of new Set([...wanted, ...free])) {
        transaction.state = 'paid';
        changeTicket(transaction.number, told);
      }
      return undefined;
    },

    /** Gives back what no ticket was issued for. Done once more, it moves no money and is no error. */
    returnPayment: (owner: number, number: number, numbers: readonly number[]): RefusedSale | undefined => {
      const payment = payments.get(number);
      if (payment?.owner !== owner || !isSameSet(payment.transactions, numbers)) return 'unknownPayment';
      if (payment.isSpent) return 'isSpent';
      if (payment.state === 'taken') move(payment, -payment.amount, 'app');
      payment.state = 'ended';
      return undefined;
    },

    /** Takes a valid ticket back. Its places are free at once, and the money follows when the return ends. */
    giveBack: (begun: TicketReturn): void => {
      const { ticket, exchangedFor, endsAt } = begun;
      for (const part of countedOn(ticket)) leave(part, 'returning');
      returns.push(begun);
      if (exchangedFor !== null) changeSold(exchangedFor, { replaces: firstOf(ticket) });
      if (endsAt <= currentTime()) endReturn(begun);
    },

    invoiceOf: ({ biletSeria, biletNr }: Ticket): Invoice | undefined => {
      return invoices.find(({ tickets: invoiced }) => {
        return invoiced.some((one) => one.biletSeria === biletSeria && one.biletNr === biletNr);
      });
    },

    /** Issues an invoice for tickets that have none. */
    invoice: (
      owner: number,
      buyer: InvoiceBuyer,
      invoiced: readonly Ticket[],
      number = String(invoices.length + 1).padStart(7, '0'),
    ): Invoice => {
      const invoice = { series: 'FVK', number, owner, issuedAt: currentTime(), buyer, tickets: invoiced };
      invoices.push(invoice);
      return invoice;
    },
  };
}

/** Why nobody can travel with what is in this state, or change it. */
export function whyNotValid(state: TransactionState): RefusedSale | undefined {
  if (state === 'paid') return undefined;
  return state === 'reserved' ? 'notPaid' : state;
}

/** Pays a held ticket with all that was added to it, in one step: for travellers who have bought it before. */
export function payAtOnce(books: Books, ticket: number, podroznyNazwa: string): void {
  const parts = books.partsOf(ticket, 'reserved');
  const owner = parts[0]?.owner ?? 0;
  const numbers = parts.map(({ number }) => number);
  let told = { podroznyNazwa, platnoscSposobKod: 0, platnoscNr: 0 };
  if (parts.some(({ price }) => price > 0)) {
    const items = parts.map(({ number: transaction, price: amount }) => ({ transaction, amount }));
    const payment = books.beginPayment(owner, items);
    if (typeof payment === 'string') throw new Error(payment);
    books.takeMoney(payment.number);
    told = { podroznyNazwa, platnoscSposobKod: 16, platnoscNr: payment.number };
  }
  const refusal = books.confirm(owner, numbers, told);
  if (refusal) throw new Error(refusal);
}

function isSameSet(one: readonly number[], other: readonly number[]): boolean {
  return one.length === other.length && one.every((number) => other.includes(number));
}
