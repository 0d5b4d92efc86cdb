import type { Temporal } from 'temporal-polyfill';
import { operatorCard } from '../reference/season-tickets/season-tickets.ts';
import { ticketSources } from '../sale/ticket.ts';
import { doneAt } from '../warsaw-time.ts';
import type { Buyer, Leg } from './buyer.ts';
import { steadyDay } from './steady-day.ts';

const [katowice, krakow, lodz, warszawa] = [201, 40, 1014, 242];

const offers = { monthly: 43, quarterly: 59, yearlyForStaff: 832 };
const railwayStaff = 1400;

/** What lies on a card or on paper. */
const fromTicketOffice = { biletSeria: 'KK', biletZrodloKod: ticketSources.ticketOffice };

/** Somebody rides to work with a monthly ticket, and has another one for afterwards and some of other kinds. */
export function buySeasonTickets({ buy, buySeasonTicket }: Buyer, today: Temporal.PlainDate): void {
  const yesterday = today.subtract({ days: 1 });
  const toWork = (day: Temporal.PlainDate): Leg => [day, 3107, warszawa, lodz];
  const buyMonthly = (boughtOn: Temporal.PlainDate, firstDay: Temporal.PlainDate) => {
    return doneAt(boughtOn.toPlainDateTime('13:00'), () => {
      return buySeasonTicket({ offer: offers.monthly, firstDay, route: toWork(today) });
    });
  };

  // It can be given back for a week.
  const since = steadyDay(5, today.subtract({ days: 2 }));
  const lastMonth = since.subtract({ months: 1 });
  buyMonthly(lastMonth.subtract({ days: 1 }), lastMonth);
  const valid = buyMonthly(since.subtract({ days: 1 }), since);
  buyMonthly(since.add({ days: 1 }), since.add({ months: 1 }));
  doneAt(since.toPlainDateTime('17:00'), () => {
    buy([toWork(since.add({ days: 1 }))], { seasonTicket: valid });
  });
  doneAt(yesterday.toPlainDateTime('18:30'), () => {
    buy([toWork(today.add({ days: 2 }))], { seasonTicket: valid });
  });

  // It holds for a calendar year, and is sold some days ahead.
  const newYear = today.add({ days: 7 }).with({ month: 1, day: 1 });
  doneAt(newYear.subtract({ days: 8 }).toPlainDateTime('10:00'), () => {
    buySeasonTicket({ offer: offers.yearlyForStaff, firstDay: newYear, discount: railwayStaff });
  });

  const cardSince = steadyDay(180, yesterday);
  doneAt(cardSince.toPlainDateTime('08:00'), () => {
    buySeasonTicket({ offer: operatorCard.code, firstDay: cardSince }, fromTicketOffice);
  });
  const quarterSince = steadyDay(60, yesterday);
  doneAt(quarterSince.toPlainDateTime('09:00'), () => {
    const route: Leg = [today, 2300, krakow, katowice];
    buySeasonTicket({ offer: offers.quarterly, firstDay: quarterSince, route }, fromTicketOffice);
  });
}
