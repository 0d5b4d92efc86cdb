import type { TrainCategory } from '../reductions/reduction.ts';
import type { Texts } from '../texts.ts';

/** Where a season ticket holds, in the order of the numbers that say so. */
export const routes = ['oneWay', 'bothWays', 'everywhere'] as const;
/** How long it holds, likewise. */
export const periods = ['none', 'week', 'month', 'quarter', 'year', 'weekend'] as const;

/** What is kept of the money for a season ticket that is given back, in percent. */
export const refundFee = 15;

export interface SeasonTicket {
  code: number;
  name: Texts;
  short: Texts;
  long: Texts;
  route: (typeof routes)[number];
  period: (typeof periods)[number];
  trains: readonly TrainCategory[];
  /** The short codes of who may have it. */
  discounts: readonly number[];
  /** In which time it can be given back. */
  refund: { maxdni: number; maxminut: number };
  /** On which weekday it begins, where not on any. */
  firstDay?: string;
  /** Between which stations it is sold, where not between all. */
  relations?: readonly (readonly [number, number])[];
  promotion?: true;
}
