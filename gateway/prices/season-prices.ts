import type { SeasonTicket } from '../reference/season-tickets/season-ticket.ts';
import { findReduction, shareToPay } from './domestic-prices.ts';
import { firstClass, trainFare } from './fares.ts';

/** How many single journeys a season ticket costs, by how long it holds. */
const journeys: Readonly<Partial<Record<SeasonTicket['period'], number>>> = {
  week: 5,
  month: 16,
  quarter: 42,
};

/** What the way back costs of the way there. */
const wayBack = 0.6;

const promotion = 0.2;

/** For all of the country in second class, in grosze, by offer. */
const wholeNetwork: Readonly<Record<number, number>> = {
  150: 9_900,
  188: 19_900,
  832: 600_000,
  833: 600_000,
  9999: 60_000,
};

/** What one traveller pays for a season ticket, in grosze. Without a discount it is the full fare. */
export function seasonPrice(
  {
    code,
    route,
    period,
    promotion: isReduced,
  }: Pick<SeasonTicket, 'code' | 'route' | 'period' | 'promotion'>,
  kilometres: number,
  travelClass: 1 | 2,
  discount = 0,
): number {
  const ways = route === 'bothWays' ? 1 + wayBack : 1;
  const full =
    route === 'everywhere'
      ? (wholeNetwork[code] ?? 0) * (travelClass === 1 ? firstClass : 1)
      : trainFare('VXC', kilometres, travelClass) * ways * (journeys[period] ?? 0);
  const offered = isReduced ? full * (1 - promotion) : full;
  const reduction = findReduction(discount);
  return Math.round(offered * (reduction ? shareToPay(reduction, { travelClass }) : 1));
}
