import type * as v from 'valibot';
import { type Language, languageCodes } from '../language.ts';
import { offers } from '../reference/offers.ts';
import { seasonTickets } from '../reference/season-tickets/season-tickets.ts';
import { findReduction } from './domestic-prices.ts';
import type { discountQuestion } from './price-question.ts';

interface Reasons {
  unknown: string;
  notInOffer: (discount: string) => string;
}

const reasons: Record<Language, Reasons> = {
  pl: {
    unknown: 'Jednej ze zniżek już nie ma. Wybierz inną.',
    notInOffer: (discount) => `Zniżka „${discount}” nie łączy się z tą ofertą. Wybierz inną.`,
  },
  en: {
    unknown: 'One of the discounts is no longer available. Choose another one.',
    notInOffer: (discount) => `The discount “${discount}” can’t be used with this offer. Choose another one.`,
  },
  de: {
    unknown: 'Eine der Ermäßigungen gibt es nicht mehr. Wähle eine andere.',
    notInOffer: (discount) =>
      `Die Ermäßigung „${discount}“ gilt nicht für dieses Angebot. Wähle eine andere.`,
  },
  uk: {
    unknown: 'Однієї зі знижок уже немає. Виберіть іншу.',
    notInOffer: (discount) => `Знижка «${discount}» не діє в цій пропозиції. Виберіть іншу.`,
  },
};

/** Whether the discounts of a party can be bought together. A refusal is an answer like any other, and no error. */
export function checkDiscounts(
  { podrozni, ofertaKod }: v.InferOutput<typeof discountQuestion>,
  language: Language,
) {
  const admitted =
    offers.entries.find(({ kod }) => kod === ofertaKod)?.znizki ??
    seasonTickets.find(({ code }) => code === ofertaKod)?.discounts ??
    [];
  for (const { kodZakupowyZnizki } of podrozni) {
    const reduction = findReduction(kodZakupowyZnizki);
    if (reduction && admitted.includes(reduction.code)) continue;
    const { unknown, notInOffer } = reasons[language];
    const reason = reduction ? notInOffer(reduction.name[languageCodes[language]]) : unknown;
    return { bledy: [], komunikatKod: 1, komunikatNazwa: reason };
  }
  return { bledy: [], komunikatKod: 0, komunikatNazwa: '' };
}
