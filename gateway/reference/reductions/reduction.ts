import type { Texts } from '../texts.ts';

export type TrainCategory = 'VXA' | 'VXB' | 'VXC' | 'VXD';

/** What some travellers pay less by. Second class always knows it, first class only if it says so. */
export interface Reduction {
  /** The short code, as tickets carry it. */
  code: number;
  name: Texts;
  /** Who may use it. */
  details?: Texts;
  /** What is shown on the train. */
  proof?: Texts;
  percent: number;
  bothClasses?: true;
  /** Whom it is for, where age matters. */
  person?: 'adult' | 'child';
  /** The trains that know it, where not all do. */
  trains?: readonly TrainCategory[];
  /** Only season tickets know it. */
  season?: true;
  popular?: true;
}

/** Under which code a reduction is bought: 1 as 1010, 65 as 1650. */
export function purchaseCode(code: number): number {
  return 1000 + 10 * code;
}
