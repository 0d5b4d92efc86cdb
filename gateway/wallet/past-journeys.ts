import type { Temporal } from 'temporal-polyfill';
import { doneAt } from '../warsaw-time.ts';
import type { Buyer } from './buyer.ts';
import { steadyDay } from './steady-day.ts';

const [gdansk, krakow, poznan, warszawa] = [248, 40, 85, 242];

/** From Warsaw there in the morning, and back in the evening. */
const trips = [
  { to: gdansk, there: 1005, back: 1024, isForCompany: true },
  { to: krakow, there: 2404, back: 2425, isForCompany: false },
  { to: poznan, there: 2002, back: 2011, isForCompany: false },
];

const count = 30;
const everyDays = 5;

/** Somebody has been to other cities for months, and always came back in the evening. */
export function buyPastJourneys({ buy, askForInvoice }: Buyer, today: Temporal.PlainDate): void {
  const last = steadyDay(everyDays, today.subtract({ days: 2 }));
  for (let before = 0; before < count; before++) {
    const day = last.subtract({ days: everyDays * before });
    const trip = trips[day.day % trips.length];
    if (!trip) continue;
    const { to, there, back, isForCompany } = trip;
    doneAt(day.subtract({ days: 3 }).toPlainDateTime('18:00'), () => {
      const tickets = [buy([[day, there, warszawa, to]]), buy([[day, back, to, warszawa]])];
      if (isForCompany) tickets.forEach(askForInvoice);
    });
  }
}
