import type { ReferenceTable } from './reference-table.ts';
import { descriptions, inEachLanguage } from './texts.ts';

const compensation = {
  PL: 'Kompensacja CO₂',
  EN: 'CO₂ offset',
  DE: 'CO₂-Ausgleich',
  UA: 'Компенсація CO₂',
  RU: 'Компенсация CO₂',
};

/** What can be paid besides a ticket: the amounts offered to travellers who want to make up for their CO₂, and others. */
export const additionalFees = {
  method: 'pobierzOplatyDodatkowe',
  answerKey: 'oplatyDodatkowe',
  alwaysWhole: true,
  entries: [
    ...[2, 5, 10, 20, 50].map((amount) => ({
      kod: 1,
      kwota: 100 * amount,
      stawkaPTU: 0,
      pyu: 0,
      // The app shows the Polish text in every language, so it is only the amount.
      opisy: descriptions({ nazwa: compensation, opis: inEachLanguage(() => `${amount} zł`) }),
    })),
    {
      kod: 2,
      kwota: 2000,
      stawkaPTU: 8,
      pyu: 0,
      opisy: descriptions({
        nazwa: {
          PL: 'Bilet kupiony w pociągu',
          EN: 'Ticket bought on the train',
          DE: 'Im Zug gekauftes Ticket',
          UA: 'Квиток, куплений у поїзді',
          RU: 'Билет, купленный в поезде',
        },
        opis: inEachLanguage(() => '20 zł'),
      }),
    },
  ],
} satisfies ReferenceTable;
