import { alwaysFrom, alwaysTo } from './always.ts';
import { classFlags } from './reductions/class-flags.ts';
import { purchaseCode } from './reductions/reduction.ts';
import type { ReferenceTable } from './reference-table.ts';
import { descriptions } from './texts.ts';

/** By railway number: until which age a child can travel with a carer. */
const carerUntil: Readonly<Record<string, number>> = {
  22: 5, // Ukraine
  24: 5, // Lithuania
  51: 5, // Poland
  54: 5, // Czechia
  55: 5, // Hungary
  56: 5, // Slovakia
  80: 14, // Germany
  81: 5, // Austria
};

/** A ticket there and back, one for day trains, one for night trains. */
const offers = [1, 2, 3];
const [thereAndBack] = offers;

/** Until which birthday a child can sit on the seat of somebody else: two journeys on a lap are long. */
export function seatSharedUntil(offer: number): number {
  return offer === thereAndBack ? 4 : 6;
}

const adult = {
  kodZakupowy: purchaseCode(1),
  opisy: descriptions({
    nazwa: { PL: 'Dorosły', EN: 'Adult', DE: 'Person', UA: 'Дорослий', RU: 'Взрослый' },
    opis: {
      PL: 'Od 15. urodzin',
      EN: 'From the 15th birthday',
      DE: 'Ab dem 15. Geburtstag',
      UA: 'Від 15 років',
      RU: 'С 15 лет',
    },
  }),
};

/** The app knows a child by its Polish name. */
function childBy(offer: number) {
  const years = seatSharedUntil(offer);
  return {
    kodZakupowy: purchaseCode(71),
    opisy: descriptions({
      nazwa: { PL: 'Dziecko', EN: 'Child', DE: 'Kind', UA: 'Дитина', RU: 'Ребёнок' },
      opis: {
        PL: `Do 15. urodzin. Do ${years}. urodzin może jechać na miejscu opiekuna.`,
        EN: `Until the 15th birthday. Children under ${years} can share an adult’s seat.`,
        DE: `Bis zum 15. Geburtstag. Kinder unter ${years} können sich den Platz mit ihrer Begleitperson teilen.`,
        UA: `До 15 років. Діти до ${years} років можуть їхати на одному місці з дорослим.`,
        RU: `До 15 лет. Дети до ${years} лет могут ехать на одном месте со взрослым.`,
      },
    }),
    wspolneMiejsceMaxWiek: years - 1,
  };
}

/** What travellers to other countries can choose, for each country and offer. */
export const internationalDiscounts = {
  method: 'pobierzZnizkiMiedzynarodowe',
  answerKey: 'znizki',
  entries: Object.entries(carerUntil).flatMap(([country, oldestWithCarer]) => {
    return offers.flatMap((offer) => {
      const common = {
        oferta: offer,
        kodZarzadu: Number(country),
        ...classFlags({ bothClasses: true }),
        amount: 1,
        popularnosc: 1,
        dataObowiazywaniaOd: alwaysFrom,
        dataObowiazywaniaDo: alwaysTo,
      };
      return [
        { ...common, ...adult },
        {
          ...common,
          ...childBy(offer),
          opiekunWyborOdWiek: 0,
          opiekunWyborDoWiek: oldestWithCarer,
        },
      ];
    });
  }),
} satisfies ReferenceTable;
