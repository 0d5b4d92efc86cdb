/*
 * Merges the full fare and three lists of reductions into one, marks each with its kind and sorts
 * by code.
 */
import { commercialReductions } from './commercial.ts';
import { employeeReductions } from './employee.ts';
import type { Reduction } from './reduction.ts';
import { statutoryReductions } from './statutory.ts';

const fullFare: Reduction = {
  code: 1,
  name: { PL: 'Normalny', EN: 'Full fare', DE: 'Normalpreis', UA: 'Повний квиток', RU: 'Полный билет' },
  percent: 0,
  bothClasses: true,
  popular: true,
};

/**
 * The key becomes the kind of every reduction in its list. A new key widens ReductionKind, and
 * kindCodes in sale-discounts.ts then won't compile until it has a number for it.
 */
const byKind = {
  none: [fullFare],
  statutory: statutoryReductions,
  commercial: commercialReductions,
  employee: employeeReductions,
};

export type ReductionKind = keyof typeof byKind;

/** All that domestic tickets can be bought with, the full fare first. */
export const reductions: readonly (Reduction & { kind: ReductionKind })[] = Object.entries(byKind)
  .flatMap(([kind, list]) => list.map((reduction) => ({ ...reduction, kind: kind as ReductionKind })))
  .toSorted((one, other) => one.code - other.code);
