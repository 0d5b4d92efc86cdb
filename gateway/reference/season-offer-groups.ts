import { alwaysFrom, alwaysTo } from './always.ts';
import type { ReferenceTable } from './reference-table.ts';
import { descriptions, type Texts } from './texts.ts';

interface Group {
  code: number;
  name: Texts;
  offers: readonly number[];
}

const groups: readonly Group[] = [
  {
    code: 1,
    name: {
      PL: 'Tygodniowy lub miesięczny',
      EN: 'Weekly or monthly',
      DE: 'Wochen- oder Monatskarte',
      UA: 'На тиждень або місяць',
      RU: 'На неделю или месяц',
    },
    offers: [32, 33, 42, 43],
  },
  {
    code: 2,
    name: { PL: 'Weekendowy', EN: 'Weekend', DE: 'Wochenendticket', UA: 'На вихідні', RU: 'На выходные' },
    offers: [150],
  },
  {
    code: 3,
    name: { PL: 'Kwartalny', EN: 'Quarterly', DE: '3-Monats-Karte', UA: 'На квартал', RU: 'На квартал' },
    offers: [58, 59],
  },
  {
    code: 4,
    name: {
      PL: 'Weekendowy Max',
      EN: 'Weekend Max',
      DE: 'Wochenendticket Max',
      UA: 'На вихідні Max',
      RU: 'На выходные Max',
    },
    offers: [188],
  },
  {
    code: 5,
    name: {
      PL: 'Roczny dla pracowników kolei',
      EN: 'Yearly for railway staff',
      DE: 'Jahreskarte für Bahnbeschäftigte',
      UA: 'На рік для залізничників',
      RU: 'На год для железнодорожников',
    },
    offers: [832, 833],
  },
  {
    code: 6,
    name: {
      PL: 'Karta Kolvena',
      EN: 'Karta Kolvena',
      DE: 'Karta Kolvena',
      UA: 'Karta Kolvena',
      RU: 'Karta Kolvena',
    },
    offers: [9999],
  },
  {
    code: 7,
    name: {
      PL: 'Miesięczny w promocji',
      EN: 'Monthly, special offer',
      DE: 'Monatskarte im Angebot',
      UA: 'На місяць за акцією',
      RU: 'На месяц по акции',
    },
    offers: [36, 37],
  },
];

/** How the season tickets are grouped for the traveller's first choice. */
export const seasonOfferGroups = {
  method: 'pobierzOfertyOkresoweRodzaje',
  answerKey: 'ofertyOkresoweRodzaje',
  entries: groups.map(({ code, name, offers }) => ({
    kod: code,
    opisy: descriptions({ opis: name }),
    waznyOd: alwaysFrom,
    waznyDo: alwaysTo,
    kodyOfertOkresowych: offers,
  })),
} satisfies ReferenceTable;
