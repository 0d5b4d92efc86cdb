/*
 * Describes the couchettes and beds of night trains as place types. Each call of berth picks a
 * compartment by its size and joins its name with a brand, then adds the text on comfort and the
 * berths to choose from. The size thus decides both the name and the locations, and the calls at
 * the end hold only what differs.
 */
import { inEachLanguage, type Texts } from '../texts.ts';
import type { PlaceType } from './place-type.ts';

/** A compartment by the number of its berths. */
const compartments = {
  1: {
    PL: 'Przedział 1-osobowy',
    EN: 'Single',
    DE: 'Einzelabteil',
    UA: 'Одномісне купе',
    RU: 'Одноместное купе',
  },
  2: {
    PL: 'Przedział 2-osobowy',
    EN: 'Double',
    DE: 'Zweierabteil',
    UA: 'Двомісне купе',
    RU: 'Двухместное купе',
  },
  3: {
    PL: 'Przedział 3-osobowy',
    EN: '3-berth',
    DE: 'Dreierabteil',
    UA: 'Тримісне купе',
    RU: 'Трёхместное купе',
  },
  4: {
    PL: 'Przedział 4-osobowy',
    EN: '4-berth',
    DE: 'Viererabteil',
    UA: 'Чотиримісне купе',
    RU: 'Четырёхместное купе',
  },
  6: {
    PL: 'Przedział 6-osobowy',
    EN: '6-berth',
    DE: 'Sechserabteil',
    UA: 'Шестимісне купе',
    RU: 'Шестиместное купе',
  },
};

/**
 * Goes with kind 2, the other three texts with kind 3.
 */
const couchette: Texts = {
  PL: 'Leżanka z kocem i poduszką',
  EN: 'A couchette with a blanket and a pillow',
  DE: 'Liege mit Decke und Kissen',
  UA: 'Полиця з ковдрою та подушкою',
  RU: 'Полка с одеялом и подушкой',
};
const bed: Texts = {
  PL: 'Pościelone łóżko i umywalka w przedziale',
  EN: 'A made-up bed, with a washbasin in the compartment',
  DE: 'Bezogenes Bett und Waschbecken im Abteil',
  UA: 'Застелене ліжко й умивальник у купе',
  RU: 'Застеленная кровать и умывальник в купе',
};
const withToilet: Texts = {
  PL: 'Pościelone łóżko i własna toaleta',
  EN: 'A made-up bed and a toilet of your own',
  DE: 'Bezogenes Bett und eigene Toilette',
  UA: 'Застелене ліжко та власний туалет',
  RU: 'Застеленная кровать и свой туалет',
};
const withShower: Texts = {
  PL: 'Własna łazienka z prysznicem i śniadanie do łóżka',
  EN: 'A bathroom of your own with a shower, and breakfast in bed',
  DE: 'Eigenes Bad mit Dusche und Frühstück ans Bett',
  UA: 'Власна ванна кімната з душем і сніданок у ліжко',
  RU: 'Своя ванная с душем и завтрак в постель',
};

/**
 * These must equal the codes that place-locations.ts has for kinds 2 and 3, since travellers'
 * choices are matched by number.
 */
const [lower, middle, upper] = [4, 5, 6];

/**
 * The size has to be a key of compartments, so a compartment of 5 doesn't compile. A brand needs
 * its own leading space because it is appended as it is: size 1 with ' Deluxe' becomes 'Single
 * Deluxe' in English.
 */
function berth(
  code: number,
  kind: 2 | 3,
  inCompartment: keyof typeof compartments,
  text: Texts,
  brand = '',
): PlaceType {
  // Four berths are two above two, so they have no middle, unlike three or six. A single has an
  // empty list, which leaves the choice to the locations of its kind.
  const locations = {
    1: [],
    2: [lower, upper],
    3: [lower, middle, upper],
    4: [lower, upper],
    6: [lower, middle, upper],
  };
  // All berths are second class, even those with a shower. The test compares this with the
  // carriages that have them.
  return {
    code,
    kind,
    name: inEachLanguage((language) => compartments[inCompartment][language] + brand),
    text,
    classes: [2],
    inCompartment,
    locations: locations[inCompartment],
  };
}

/** Where travellers lie at night. */
export const berths: readonly PlaceType[] = [
  berth(12, 2, 3, couchette),
  berth(13, 2, 4, couchette),
  berth(14, 2, 6, couchette),
  berth(101, 3, 1, bed),
  berth(102, 3, 2, bed),
  berth(103, 3, 3, bed),
  berth(104, 3, 4, bed),
  berth(108, 3, 1, withShower, ' Deluxe'),
  berth(109, 3, 2, withShower, ' Deluxe'),
  berth(170101, 3, 1, withToilet, ' Comfort'),
  berth(170102, 3, 2, withToilet, ' Comfort'),
  berth(170103, 3, 3, withToilet, ' Comfort'),
];
