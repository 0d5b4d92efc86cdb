import { reductions } from './reductions/reductions.ts';
import type { ReferenceTable } from './reference-table.ts';

/** The discounts by the short codes that tickets carry. The full fare has a dash for a name. */
export const discounts = {
  method: 'pobierzZnizki',
  answerKey: 'znizki',
  entries: [
    ...reductions.map(({ code, name, percent, kind }) => ({
      id: code,
      kod: code,
      nazwa: kind === 'none' ? '-' : name.PL,
      procent: percent,
    })),
    { id: 71, kod: 71, nazwa: 'Dzieci i młodzież', procent: 50 },
  ],
} satisfies ReferenceTable;
