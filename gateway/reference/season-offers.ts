import { alwaysFrom, alwaysTo } from './always.ts';
import { purchaseCode } from './reductions/reduction.ts';
import type { ReferenceTable } from './reference-table.ts';
import { periods, refundFee, routes } from './season-tickets/season-ticket.ts';
import { seasonTickets } from './season-tickets/season-tickets.ts';
import { descriptions } from './texts.ts';

/** The season tickets. The operator's card isn't among them: the app brings it along. */
export const seasonOffers = {
  method: 'pobierzOfertyOkresowe',
  answerKey: 'ofertyOkresowe',
  entries: seasonTickets.map((ticket) => ({
    kod: ticket.code,
    typ: routes.indexOf(ticket.route),
    grupa: periods.indexOf(ticket.period),
    opisy: descriptions({ nazwa: ticket.name, opisKrotki: ticket.short, opisDlugi: ticket.long }),
    przedsprzedaz: [{ przedsprzedazod: alwaysFrom, przedsprzedazdo: alwaysTo }],
    // When it was sold for the first time. The app goes by the presale.
    sprzedaz: [{ sprzedazod: alwaysFrom, sprzedazdo: '2020-12-31 23:59:59' }],
    klasy: [1, 2],
    kodyZakupoweZnizki: ticket.discounts.map(purchaseCode),
    kategoriePociagow: ticket.trains,
    parametry: ticket.firstDay ? [{ nazwa: 'dayOfferStart', wartosc: ticket.firstDay }] : [],
    warunkiZwrotu: [
      {
        dopuszczalny: 1,
        ...ticket.refund,
        niekontrolowany: 1,
        odstepne: refundFee,
        obowiazywanieoddata: alwaysFrom,
        obowiazywaniedodata: alwaysTo,
      },
    ],
    relacje: (ticket.relations ?? []).map(([from, to]) => ({ stacjaod: from, stacjado: to, klasa: null })),
    ofertaPromocyjna: ticket.promotion ?? false,
  })),
} satisfies ReferenceTable;
