import * as v from 'valibot';
import type { Account } from '../accounts/account.ts';
import { localTime } from '../local-time.ts';
import { footprint } from '../prices/footprint.ts';
import type { Books } from './books.ts';
import { type SaleCalls, saleCall } from './sale-calls.ts';
import { ticketKinds } from './ticket.ts';

/** The only fee that the app can add to a ticket: for the CO₂. */
const compensation = 1;

/** What a traveller's journeys mean for the climate, and what they have given for it. */
export function footprintCalls(books: Books): SaleCalls<Account> {
  return new Map([
    [
      'pobierzSladWeglowy',
      saleCall(v.object({}), (_question, _language, { id }: Account) => {
        const kilometres = journeysOf(books, id);
        const told = (grams: number) => Math.round((grams * kilometres) / 10);
        return {
          bledy: [],
          samochod: told(footprint.car),
          pociag: told(footprint.train),
          samolot: told(footprint.airplane),
        };
      }),
    ],
    [
      'pobierzDaneOplatDodatkowych',
      saleCall(
        v.object({ dataOd: localTime, dataDo: localTime }),
        ({ dataOd, dataDo }, _, { id }: Account) => {
          const [from, to] = [dataOd, dataDo].map(
            (time) => time.toZonedDateTime('Europe/Warsaw').epochMilliseconds,
          );
          const given = [...books.transactions.values()].filter((transaction) => {
            if (!transaction.isFee || transaction.owner !== id) return false;
            const payment = [...books.payments.values()].find(({ isSpent, transactions }) => {
              return isSpent && transactions.includes(transaction.number);
            });
            return payment !== undefined && payment.begunAt >= (from ?? 0) && payment.begunAt <= (to ?? 0);
          });
          return {
            bledy: [],
            oplatyDodatkowe: given.map(({ price }) => ({ kod: compensation, kwota: price })),
          };
        },
      ),
    ],
  ]);
}

/** The kilometres of all journeys that the traveller has paid and not given back. */
function journeysOf(books: Books, owner: number): number {
  return [...books.tickets.values()]
    .filter(({ ticket }) => {
      const transaction = books.transactions.get(ticket.transakcjaNr);
      const isJourney =
        ticket.biletRodzaj === ticketKinds.atHome || ticket.biletRodzaj === ticketKinds.abroad;
      return transaction?.owner === owner && transaction.state === 'paid' && isJourney;
    })
    .flatMap(({ ticket }) => ticket.odcinki)
    .reduce((sum, { kilometry }) => sum + kilometry, 0);
}
