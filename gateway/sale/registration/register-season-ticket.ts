import type { Account } from '../../accounts/account.ts';
import type { Language } from '../../language.ts';
import { purchaseCode } from '../../reference/reductions/reduction.ts';
import { seasonTickets } from '../../reference/season-tickets/season-tickets.ts';
import { warsawNow } from '../../warsaw-time.ts';
import type { Books } from '../books.ts';
import { refusedSale } from '../refusals.ts';
import { seasonTicket } from '../season-ticket.ts';
import { ticketAnswer } from '../ticket-answer.ts';
import type { SeasonQuestion } from './registration-questions.ts';

const friday = 5;

/** In kilometres. */
const longestRoute = 240;

/** Holds a season ticket until it is paid. */
export function registerSeasonTicket(
  books: Books,
  question: SeasonQuestion,
  language: Language,
  { id: owner }: Account,
) {
  if (!isSold(question)) return refusedSale('noSuchPrice');
  const { ofertaKod: offer, odcinki, podrozni } = question;
  const [{ wyjazdData: validFrom, klasa: travelClass, stacjaOdKod, stacjaDoKod, kilometry }] = odcinki;
  const [traveller] = podrozni;
  const route = stacjaOdKod > 0 ? { stacjaOdKod, stacjaDoKod, kilometry } : undefined;
  const ticket = seasonTicket(books, { offer, validFrom, route, travelClass, traveller }, language);
  books.hold(owner, { ticket, places: [] });
  return { bledy: [], ...ticketAnswer(books, ticket) };
}

/** Whether there is such a season ticket, for this route, this day and this traveller. */
function isSold({ ofertaKod, odcinki: [section], podrozni: [traveller] }: SeasonQuestion): boolean {
  const offer = seasonTickets.find(({ code }) => code === ofertaKod);
  if (!offer?.discounts.map(purchaseCode).includes(traveller.kodZakupowyZnizki)) return false;
  if (section.wyjazdData.toPlainDate().until(warsawNow().toPlainDate()).days > 0) return false;
  if (offer.period === 'weekend' && section.wyjazdData.dayOfWeek < friday) return false;
  const { stacjaOdKod: from, stacjaDoKod: to, kilometry } = section;
  if (offer.route === 'everywhere') return from === 0 && to === 0;
  const { relations = [[from, to]] } = offer;
  const isNamed =
    from > 0 && to > 0 && relations.some((relation) => relation[0] === from && relation[1] === to);
  return isNamed && kilometry > 0 && kilometry <= longestRoute;
}
