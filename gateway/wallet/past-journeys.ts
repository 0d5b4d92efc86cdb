import { Temporal } from 'temporal-polyfill';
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

/** Before that they travelled less. */
const longAgo = { everyDays: 75, since: Temporal.PlainDate.from('2024-02-01') };

/** What they give for the CO₂ on the way to a customer, in grosze. */
const gift = 500;

/** Somebody has been to other cities since early in 2024, and always came back in the evening. */
export function buyPastJourneys({ buy, askForInvoice }: Buyer, today: Temporal.PlainDate): void {
  const last = steadyDay(everyDays, today.subtract({ days: 2 }));
  const recent = Array.from({ length: count }, (_, before) => last.subtract({ days: everyDays * before }));
  for (const day of [...recent, ...daysLongAgo(recent.at(-1) ?? last)]) {
    const trip = trips[day.day % trips.length];
    if (!trip) continue;
    const { to, there, back, isForCompany } = trip;
    doneAt(day.subtract({ days: 3 }).toPlainDateTime('18:00'), () => {
      const wish = isForCompany ? { gift } : {};
      const tickets = [buy([[day, there, warszawa, to]], wish), buy([[day, back, to, warszawa]])];
      if (isForCompany) tickets.forEach(askForInvoice);
    });
  }
}

function daysLongAgo(before: Temporal.PlainDate): readonly Temporal.PlainDate[] {
  const days: Temporal.PlainDate[] = [];
  let day = longAgo.since;
  while (Temporal.PlainDate.compare(day, before) < 0) {
    days.push(day);
    day = day.add({ days: longAgo.everyDays });
  }
  return days;
}
