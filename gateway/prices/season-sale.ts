import { Temporal } from 'temporal-polyfill';
import { dateText, percentText } from '../documents/written.ts';
import type { Language } from '../language.ts';
import { purchaseCode } from '../reference/reductions/reduction.ts';
import { refundFee, type SeasonTicket } from '../reference/season-tickets/season-ticket.ts';
import { seasonTickets } from '../reference/season-tickets/season-tickets.ts';
import { longestSeasonRoute, seasonRoutes } from '../timetable/season-routes.ts';
import { warsawNow } from '../warsaw-time.ts';
import { discountRefused, findReduction } from './domestic-prices.ts';
import { priceLine } from './price-line.ts';
import { priceTexts } from './price-texts.ts';
import type { RefusedPrice } from './refusals.ts';
import { seasonPrice } from './season-prices.ts';

/** What somebody wants to buy. For any route there are no stations. */
export interface AskedSeasonTicket {
  readonly offer: number;
  readonly firstDay: Temporal.PlainDate;
  readonly from: number;
  readonly to: number;
  readonly kilometres: number;
  readonly discount: number;
}

const friday = 5;
const december = 12;

/** Season tickets are sold so many days ahead, but those for a calendar year all through December. */
const presale = 30;

/** What a season ticket costs in each class, or why it isn't sold. */
export function seasonPrices(
  asked: AskedSeasonTicket,
  language: Language,
): readonly ReturnType<typeof priceLine>[] | RefusedPrice {
  const offer = seasonTickets.find(({ code }) => code === asked.offer);
  if (!offer) return 'unknownOffer';
  if (!findReduction(asked.discount)) return 'unknownDiscount';
  if (!isSoldForRoute(offer, asked)) return 'notOnThisRoute';
  if (!canBeginOn(offer, asked.firstDay)) return 'notOnThatDay';
  const isAdmitted = offer.discounts.map(purchaseCode).includes(asked.discount);
  return ([1, 2] as const).map((travelClass) => ({
    ...priceLine(
      { kind: 1, travelClass },
      seasonPrice(offer, asked.kilometres, travelClass, isAdmitted ? asked.discount : undefined),
    ),
    zwrotInfo: refundInfo(offer, asked.firstDay, language),
    kodyOfert: [offer.code],
    komunikatKod: isAdmitted ? 0 : discountRefused,
    komunikatTekst: isAdmitted ? '' : priceTexts[language].discountRefused,
  }));
}

/** Until when it can be given back: to the end of a day, or only for some minutes. */
function refundInfo(
  { refund: { maxdni: days, maxminut: minutes } }: SeasonTicket,
  firstDay: Temporal.PlainDate,
  language: Language,
): string {
  const { seasonRefundByDay, seasonRefundByMinutes } = priceTexts[language];
  const fee = percentText(refundFee, language);
  return days > 0
    ? seasonRefundByDay(dateText(firstDay.add({ days }), language), fee)
    : seasonRefundByMinutes(minutes, fee);
}

function isSoldForRoute(offer: SeasonTicket, { from, to, kilometres }: AskedSeasonTicket): boolean {
  if (offer.route === 'everywhere') return from === 0 && to === 0;
  const { relations = [[from, to]] } = offer;
  if (!relations.some((relation) => relation[0] === from && relation[1] === to)) return false;
  if (kilometres > longestSeasonRoute) return false;
  return seasonRoutes(from, to, offer.code).some((route) => route.kilometres === kilometres);
}

function canBeginOn({ period }: SeasonTicket, day: Temporal.PlainDate): boolean {
  const today = warsawNow().toPlainDate();
  if (Temporal.PlainDate.compare(day, today) < 0) return false;
  if (period === 'year') return day.year === (today.month === december ? today.year + 1 : today.year);
  if (period === 'weekend' && day.dayOfWeek < friday) return false;
  return today.until(day).days <= presale;
}
