import type { Temporal } from 'temporal-polyfill';
import type { Books } from '../sale/books.ts';
import { ticketSources } from '../sale/ticket.ts';
import { doneAt } from '../warsaw-time.ts';
import type { Buyer } from './buyer.ts';

const [gdansk, krakow, kudowa, poznan, szczecin] = [248, 40, 1190, 85, 1019];
const [warszawa, wroclaw, zakopane] = [242, 159, 1409];
const [berlin, budapest, praha, wien] = [8_011_160, 5_507_901, 5_400_014, 8_103_000];

const [placeForBicycle, bedroomForTwo] = [24, 102];
const [adult, student, child] = [1010, 1370, 1770];

/** Of prices abroad: the offer, how flexible it is, the kind of place and the class. */
const terms = { bothWays: '1-1-1-2', byDay: '2-1-1-2', inCouchette: '3-2-2-2', saver: '4-3-1-2' };

/** Somebody has a ticket of each kind for the next weeks, and is giving two back. */
export function buyUpcomingJourneys(books: Books, buyer: Buyer, today: Temporal.PlainDate): void {
  const { buy, buyAbroad, askForInvoice, giveBack } = buyer;
  const inDays = (days: number) => today.add({ days });

  // A train has few places for bicycles.
  doneAt(inDays(-60).toPlainDateTime('12:00'), () => {
    const withChange = [
      [inDays(1), 2404, warszawa, krakow],
      [inDays(1), 3204, krakow, zakopane],
    ] as const;
    askForInvoice(buy(withChange, { placeType: placeForBicycle, bicycles: 1, dogs: 1 }));
  });

  const [returned, returning] = doneAt(inDays(-14).toPlainDateTime('12:00'), () => {
    const fromWebShop = buy([[inDays(3), 2002, warszawa, poznan]]);
    books.changeTicket(fromWebShop.transakcjaNr, {
      biletSeria: 'WI',
      biletZrodloKod: ticketSources.webShop,
      // Whoever holds it may travel.
      podroznyNazwa: '',
    });
    buy([[inDays(4), 5001, zakopane, gdansk]], {
      placeType: bedroomForTwo,
      discounts: [adult, student],
      guideDogs: 1,
    });
    const first = buy([[inDays(12), 1200, warszawa, wroclaw]], { dogs: 1 });
    const next = buy([[inDays(12), 9102, wroclaw, kudowa]]);
    books.continueJourney(first.transakcjaNr, next.transakcjaNr);

    buyAbroad(terms.byDay, [[inDays(9), 6002, warszawa, berlin]]);
    buyAbroad(terms.inCouchette, [[inDays(16), 6300, warszawa, budapest]]);
    buyAbroad(
      terms.saver,
      [[inDays(23), 6740, warszawa, praha]],
      [null, today.subtract({ years: 8 }).toString()],
    );
    buyAbroad(terms.bothWays, [
      [inDays(30), 6100, warszawa, wien],
      [inDays(33), 6103, wien, warszawa],
    ]);

    const toGiveBack = buy([[inDays(6), 1005, warszawa, gdansk]]);
    askForInvoice(toGiveBack);
    const ofFamily = { travelClass: 1, discounts: [adult, adult, child] } as const;
    return [toGiveBack, buy([[inDays(8), 2004, warszawa, szczecin]], ofFamily)] as const;
  });

  doneAt(inDays(-1).toPlainDateTime('12:00'), () => {
    giveBack(returned);
    const { transakcjaNr: ticket, cena: paid } = returning;
    // Whoever looks at it never comes to an end.
    const endsAt = Number.POSITIVE_INFINITY;
    books.giveBack({ ticket, paid, refund: paid, exchangedFor: null, reason: '', endsAt });
  });
}
