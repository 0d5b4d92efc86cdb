/*
 * Turns pairs of code and name into the table of companies whose staff can buy employee discounts,
 * all valid for the same period.
 */
import { alwaysFrom, alwaysTo } from './always.ts';
import type { ReferenceTable } from './reference-table.ts';

/** Whose people travel on the employee discounts. They give the code when they buy. */
const companies: readonly [code: number, name: string][] = [
  [1, 'Kolvena'],
  [2, 'Zorvik Infrastruktura'],
  [3, 'Zorvik Towarowa'],
  [4, 'Zorvik Dworce'],
  [5, 'Zorvik Tabor'],
  [6, 'Zorvik Energetyka'],
  [11, 'Regiovia'],
  [12, 'Linie Nadmorskie'],
  [13, 'Kolej Trzech Rzek'],
  [14, 'Podgórska Kolej Lokalna'],
];

/**
 * The proof text of the employee reductions asks buyers for one of these codes, so they are
 * numbers that people type in.
 */
export const railwayCompanies = {
  method: 'pobierzSpolkiKolejowe',
  answerKey: 'spolkiKolejowe',
  entries: companies.map(([code, name]) => ({
    kod: code,
    nazwa: name,
    dataObowiazywaniaOd: alwaysFrom,
    dataObowiazywaniaDo: alwaysTo,
  })),
} satisfies ReferenceTable;
