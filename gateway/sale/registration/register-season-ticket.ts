import type { Account } from '../../accounts/account.ts';
import type { Language } from '../../language.ts';
import { refused } from '../../prices/refusals.ts';
import { seasonPrices } from '../../prices/season-sale.ts';
import { railwayCompanies } from '../../reference/railway-companies.ts';
import { employeeReductions } from '../../reference/reductions/employee.ts';
import { purchaseCode } from '../../reference/reductions/reduction.ts';
import type { Books } from '../books.ts';
import { refusedSale } from '../refusals.ts';
import { seasonTicket } from '../season-ticket.ts';
import { ticketAnswer } from '../ticket-answer.ts';
import type { SeasonQuestion } from './registration-questions.ts';

/** Holds a season ticket until it is paid. */
export function registerSeasonTicket(
  books: Books,
  question: SeasonQuestion,
  language: Language,
  { id: owner }: Account,
) {
  const { ofertaKod: offer, odcinki, podrozni } = question;
  const [{ wyjazdData: validFrom, klasa: travelClass, stacjaOdKod, stacjaDoKod, kilometry }] = odcinki;
  const [traveller] = podrozni;
  const prices = seasonPrices(
    {
      offer,
      firstDay: validFrom.toPlainDate(),
      from: stacjaOdKod,
      to: stacjaDoKod,
      kilometres: kilometry,
      discount: traveller.kodZakupowyZnizki,
    },
    language,
  );
  if (typeof prices === 'string') return refused(prices, kilometry);
  if (prices.some(({ komunikatKod }) => komunikatKod > 0)) return refusedSale('noSuchPrice');
  if (!isEmployerKnown(traveller)) return refusedSale('unknownEmployer');

  const route = stacjaOdKod > 0 ? { stacjaOdKod, stacjaDoKod, kilometry } : undefined;
  const ticket = seasonTicket(books, { offer, validFrom, route, travelClass, traveller }, language);
  books.hold(owner, { ticket, places: [] });
  return { bledy: [], ...ticketAnswer(books, ticket) };
}

/** Who travels as a railway's employee names the railway. */
function isEmployerKnown({
  kodZakupowyZnizki,
  spolkaKolejowaKod,
}: SeasonQuestion['podrozni'][number]): boolean {
  const isForStaff = employeeReductions.some(({ code }) => purchaseCode(code) === kodZakupowyZnizki);
  return !isForStaff || railwayCompanies.entries.some(({ kod }) => kod === spolkaKolejowaKod);
}
