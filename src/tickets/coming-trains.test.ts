import * as v from 'valibot';
import { expect, test } from 'vitest';
import { parseServiceDate } from '#core/time/warsaw-time';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { comingTrains } from './coming-trains';

const train = (pociagNr: number, leaves: string, arrives: string) => ({
  pociagNr,
  wyjazdData: `2024-03-05 ${leaves}`,
  przyjazdData: `2024-03-05 ${arrives}`,
});

let transakcjaNr = 0;
const purchase = (...tickets: object[]) => {
  transakcjaNr += 1;
  return {
    userId: 7,
    tickets: v.parse(
      purchasedTickets,
      tickets.map((ticket) => ({ biletRodzaj: 1, transakcjaNr, ...ticket })),
    ),
  };
};

test('each train that has not arrived is there once, the earliest first, but none of a ticket that was given back', () => {
  const purchases = [
    purchase({
      odcinki: [train(1, '08:00', '10:00'), train(2, '09:00', '10:01'), train(6, '20:00', '22:00')],
    }),
    purchase(
      { odcinki: [train(3, '11:00', '12:00')], zwrotData: '2024-03-04 12:00' },
      { odcinki: [train(4, '11:00', '12:00')], zwrotRozpoczety: 1 },
      { odcinki: [train(5, '11:00', '12:00')] },
      { odcinki: [train(5, '11:00', '12:00')], biletRodzaj: 21, ofertaKod: 10 },
    ),
    purchase({ odcinki: [{ pociagNr: 7 }] }),
  ];
  const trains = comingTrains(purchases, parseServiceDate('2024-03-05 10:00'));
  expect(trains.map(({ section, numbers }) => [section.trainNo, numbers.transactionNo])).toEqual([
    [2, 1],
    [5, 2],
    [6, 1],
  ]);
});
