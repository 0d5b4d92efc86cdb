/*
 * Lists the reductions as the choices at purchase, under their purchase codes. Kind, person and
 * season become numbers, classFlags adds the trains and classes, and the texts are put together
 * from percentages, details and proof.
 */
import { alwaysFrom, alwaysTo } from './always.ts';
import { classFlags } from './reductions/class-flags.ts';
import { purchaseCode } from './reductions/reduction.ts';
import { type ReductionKind, reductions } from './reductions/reductions.ts';
import type { ReferenceTable } from './reference-table.ts';
import { descriptions, inEachLanguage, type Texts } from './texts.ts';

/**
 * Typed by ReductionKind, so each kind must have a number.
 */
const kindCodes: Readonly<Record<ReductionKind, number>> = {
  none: 0,
  statutory: 1,
  commercial: 2,
  employee: 3,
};
/**
 * A reduction without a person gets 0 instead.
 */
const personCodes = { adult: 1, child: 2 };

/** What a traveller can choose when buying a ticket at home. */
export const saleDiscounts = {
  method: 'pobierzZnizkiZakupowe',
  answerKey: 'znizkiZakupowe',
  entries: reductions.map((reduction) => ({
    kodZakupowy: purchaseCode(reduction.code),
    osobaTypKod: reduction.person ? personCodes[reduction.person] : 0,
    ofertaTypKod: reduction.season ? 2 : 1,
    rodzajKod: kindCodes[reduction.kind],
    ...classFlags(reduction),
    amount: 1,
    popularnosc: reduction.popular ? 1 : 0,
    opisy: descriptions({
      nazwa: reduction.name,
      opis: percentByClass(reduction),
      informacja: inEachLanguage((language) => {
        // A missing text becomes an empty list and vanishes, so no stray break is left. The full
        // fare has neither and ends up with an empty string.
        return [reduction.details, reduction.proof].flatMap((text) => text?.[language] ?? []).join('<br>');
      }),
    }),
    kodZarzadu: 51,
    dataObowiazywaniaOd: alwaysFrom,
    dataObowiazywaniaDo: alwaysTo,
  })),
} satisfies ReferenceTable;

/** The Polish text has a form of its own, from which the app reads the percentages. */
function percentByClass({ kind, percent, bothClasses }: (typeof reductions)[number]): Texts {
  // The full fare has no percentage to show.
  if (kind === 'none') return inEachLanguage(() => '');
  // Railways name the discount of their people by its tariff.
  const isByTariff = kind === 'employee';
  // With 25 percent in second class only, this gives 'klasa 1 - ---%, klasa 2 - 25%' in Polish and
  // '2nd class 25%' in English.
  const inPolish = isByTariff ? 'UUT%' : `${percent}%`;
  // Employees' 80 percent therefore appears in no language: English says just '1st and 2nd class'.
  const value = isByTariff ? '' : ` ${percent}%`;
  return {
    PL: `klasa 1 - ${bothClasses ? inPolish : '---%'}, klasa 2 - ${inPolish}`,
    EN: `${bothClasses ? '1st and 2nd' : '2nd'} class${value}`,
    DE: `${bothClasses ? '1. und 2.' : '2.'} Klasse${value.replace('%', ' %')}`,
    UA: `${bothClasses ? '1 і 2' : '2'} клас${value}`,
    RU: `${bothClasses ? '1 и 2' : '2'} класс${value}`,
  };
}
