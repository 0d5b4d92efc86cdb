/*
 * Finds the note that goes with a place: seats are looked up by the code of their type, berths by
 * their level. The drawing writes the reference and all four languages beside the place, while the
 * layout passes on the reference with the Polish and English texts.
 */
import type { CarriagePlace } from '../carriage-plan.ts';
import { levelOf } from './berths.ts';

/**
 * The layout sends 0 for a place with nothing special, so no `ref` may be 0. The drawing writes
 * each text into an XML attribute as it stands: a double quote, an ampersand or a less-than sign
 * in it would break the document.
 */
interface SpecialPlace {
  /** What the operator's drawings call it by. */
  ref: number;
  /** A star asks travellers to read on before they take it. */
  description: { pl: string; en: string; de: string; ru: string };
}

/** By the code of their type. */
const specialSeats: Record<number, SpecialPlace> = {
  24: {
    ref: 1,
    description: {
      pl: 'Miejsce na rower',
      en: 'Place for a bicycle',
      de: 'Fahrradplatz',
      ru: 'Место для велосипеда',
    },
  },
  6: {
    ref: 2,
    description: {
      pl: 'Miejsce dla osoby na wózku*',
      en: 'Wheelchair place*',
      de: 'Rollstuhlplatz*',
      ru: 'Место для инвалидной коляски*',
    },
  },
  53: {
    ref: 3,
    description: {
      pl: 'Miejsce dla opiekuna*',
      en: 'Place for a carer*',
      de: 'Platz für eine Begleitperson*',
      ru: 'Место для сопровождающего*',
    },
  },
  51: {
    ref: 4,
    description: { pl: 'Strefa rodzinna*', en: 'Family zone*', de: 'Familienbereich*', ru: 'Семейная зона*' },
  },
  4: {
    ref: 5,
    description: {
      pl: 'Przedział rodzinny*',
      en: 'Family compartment*',
      de: 'Familienabteil*',
      ru: 'Семейное купе*',
    },
  },
  3: {
    ref: 6,
    description: {
      pl: 'Miejsce przy stoliku w przedziale',
      en: 'At a table in a compartment',
      de: 'Platz am Tisch im Abteil',
      ru: 'Место у столика в купе',
    },
  },
  52: {
    ref: 7,
    description: { pl: 'Strefa ciszy*', en: 'Quiet zone*', de: 'Ruhebereich*', ru: 'Зона тишины*' },
  },
  50: {
    ref: 8,
    description: {
      pl: 'Miejsce przy stoliku',
      en: 'At a table',
      de: 'Platz am Tisch',
      ru: 'Место у столика',
    },
  },
  5: {
    ref: 11,
    description: {
      pl: 'Przedział biznesowy',
      en: 'Business compartment',
      de: 'Businessabteil',
      ru: 'Бизнес-купе',
    },
  },
};

/**
 * Keyed by the levels that `levelOf` gives.
 */
const berths = {
  lower: {
    ref: 31,
    description: { pl: 'Miejsce dolne', en: 'Lower berth', de: 'Unten', ru: 'Нижнее место' },
  },
  middle: {
    ref: 32,
    description: { pl: 'Miejsce środkowe', en: 'Middle berth', de: 'In der Mitte', ru: 'Среднее место' },
  },
  upper: {
    ref: 33,
    description: { pl: 'Miejsce górne', en: 'Upper berth', de: 'Oben', ru: 'Верхнее место' },
  },
};

/** What travellers should know of a place before they take it. Most have nothing special. */
export function specialOf(place: CarriagePlace): SpecialPlace | undefined {
  // Types without an entry, such as 1 and 2 for ordinary seats, give undefined here.
  if (place.kind === 1) return specialSeats[place.type];
  // Only places other than seats get this far, so `type` plays no part in the note for a berth.
  const level = levelOf(place);
  // Without a level there is no note either.
  return level && berths[level];
}
