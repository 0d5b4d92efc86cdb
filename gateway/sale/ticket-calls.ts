import * as v from 'valibot';
import type { Account } from '../accounts/account.ts';
import type { TakenPlaces } from '../availability/free-places.ts';
import { localTime } from '../local-time.ts';
import type { Books } from './books.ts';
import { offerNames } from './offer-names.ts';
import { type RefusedSale, refusedSale } from './refusals.ts';
import { addLuggage } from './registration/add-luggage.ts';
import { registerSeasonTicket } from './registration/register-season-ticket.ts';
import { registerAbroad, registerAtHome } from './registration/register-ticket.ts';
import {
  broughtAlong,
  questionAbroad,
  questionAtHome,
  seasonQuestion,
} from './registration/registration-questions.ts';
import {
  returnQuestion,
  returnSeasonTicket,
  returnTicket,
  seasonReturnQuestion,
} from './returns/return-ticket.ts';
import { type SaleCalls, saleCall } from './sale-calls.ts';
import { ticketAnswer } from './ticket-answer.ts';
import { timeText } from './time-text.ts';

const count = v.pipe(v.number(), v.integer(), v.minValue(0));
const number = v.pipe(count, v.minValue(1));
const numbers = v.pipe(v.array(number), v.minLength(1));
const filled = v.pipe(v.string(), v.nonEmpty());

const transactionQuestion = v.object({ transakcjaNr: number });

const luggageQuestion = v.object({
  liczbaPsow: broughtAlong,
  liczbaPsowPrzewodnikow: broughtAlong,
  liczbaBagazy: broughtAlong,
  transakcjaNr: number,
});

const feeQuestion = v.object({
  transakcjaNr: number,
  kod: v.literal(1),
  /** From 1 to 19,000 złote. */
  kwota: v.pipe(number, v.minValue(100), v.maxValue(1_900_000)),
});

/** 8 is the pay page or a wallet, 16 BLIK, 0 a journey that costs nothing. */
const paymentQuestion = v.object({
  transakcjeNr: numbers,
  podroznyNazwa: filled,
  platnoscData: localTime,
  platnoscSposobKod: v.picklist([0, 8, 16]),
  platnoscNr: count,
});

const ticketQuestion = v.union([
  v.object({ transakcjaNr: number, biletSeria: v.null(), biletNr: v.null() }),
  v.object({ transakcjaNr: v.null(), biletSeria: filled, biletNr: number }),
]);

const statusCodes = { reserved: 1, paid: 2, returning: 2, cancelled: 3, lapsed: 3, refunded: 4 };

/** What travellers do with their tickets, from holding the places to giving them back. */
export function ticketCalls(books: Books, taken: TakenPlaces): SaleCalls<Account> {
  const done = (refusal: RefusedSale | undefined) => (refusal ? refusedSale(refusal) : { bledy: [] });
  const cancel = saleCall(transactionQuestion, ({ transakcjaNr }, _, traveller: Account) => {
    return done(books.cancel(traveller.id, transakcjaNr));
  });

  return new Map([
    [
      'wygenerujBilet',
      saleCall(
        v.variant('biletTyp', [questionAtHome, seasonQuestion]),
        (question, language, traveller: Account) => {
          return question.biletTyp === 2
            ? registerSeasonTicket(books, question, language, traveller)
            : registerAtHome(books, taken, question, language, traveller);
        },
      ),
    ],
    [
      'wygenerujBiletUniwersalny',
      saleCall(questionAbroad, (question, language, traveller) => {
        return registerAbroad(books, taken, question, language, traveller);
      }),
    ],
    [
      'wygenerujBiletDodatkowy',
      saleCall(luggageQuestion, (question, language, traveller) => {
        return addLuggage(books, question, language, traveller);
      }),
    ],
    [
      'wygenerujOplateDodatkowa',
      saleCall(feeQuestion, ({ transakcjaNr, kwota }, language, traveller) => {
        const sold = books.ownTicket(traveller.id, transakcjaNr);
        if (!sold) return refusedSale('unknownTicket');
        if (sold.transaction.state !== 'reserved') return refusedSale(sold.transaction.state);
        const fee = { isFee: true, name: offerNames.co2[language], price: kwota };
        const { number: feeNumber } = books.addTo(sold.transaction, fee);
        return { bledy: [], transakcjeNr: [{ transakcjaNr: feeNumber, kwota, stawkaPTU: 0, ptu: 0 }] };
      }),
    ],
    ['anulujBilet', cancel],
    ['anulujRezerwacje', cancel],
    [
      'pobierzStatusTransakcji',
      saleCall(v.object({ transakcjeNr: numbers, zrodlo: v.literal(1) }), ({ transakcjeNr }, _, { id }) => {
        const statuses = transakcjeNr.map((transakcjaNr) => {
          const found = books.transactions.get(transakcjaNr);
          const statusKod = found?.owner === id ? statusCodes[found.state] : 0;
          return { transakcjaData: timeText(Date.now()), transakcjaNr, statusKod };
        });
        return { bledy: [], statusy: statuses };
      }),
    ],
    [
      'oplacBilet',
      saleCall(paymentQuestion, ({ transakcjeNr, platnoscData: _, ...told }, _language, { id }) => {
        return done(books.confirm(id, transakcjeNr, told));
      }),
    ],
    [
      'zwrocPlatnosc',
      saleCall(
        v.object({ transakcjeNr: numbers, platnoscNr: number, powod: v.picklist([0, 1]) }),
        ({ transakcjeNr, platnoscNr }, _, { id }) => done(books.returnPayment(id, platnoscNr, transakcjeNr)),
      ),
    ],
    [
      'pobierzBilet',
      saleCall(ticketQuestion, (question, _, { id }) => {
        const number = numberOf(books, question);
        const sold = books.ownTicket(id, number);
        // By that the app knows that the traveller no longer has it.
        if (!sold) return { bledy: [], bilety: [] };
        const { state } = sold.transaction;
        if (state === 'reserved') return refusedSale('notPaid');
        if (state === 'cancelled' || state === 'lapsed') return refusedSale(state);
        return {
          bledy: [],
          bilety: books.journeyOf(number).map(({ ticket }) => ticketAnswer(books, ticket)),
        };
      }),
    ],
    [
      'zwrocBilet',
      saleCall(returnQuestion, (question, language, traveller) => {
        return returnTicket(books, question, language, traveller);
      }),
    ],
    [
      'zwrocBiletOkresowy',
      saleCall(seasonReturnQuestion, (question, language, traveller) => {
        return returnSeasonTicket(books, question, language, traveller);
      }),
    ],
  ]);
}

interface TicketNumbers {
  transakcjaNr: number | null;
  biletSeria: string | null;
  biletNr: number | null;
}

/** The number of the transaction that a ticket belongs to, however it is named. */
function numberOf(books: Books, { transakcjaNr, biletSeria, biletNr }: TicketNumbers): number {
  if (transakcjaNr) return transakcjaNr;
  return books.findTicket(biletSeria ?? '', biletNr ?? 0)?.ticket.transakcjaNr ?? 0;
}
