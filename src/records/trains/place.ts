import * as v from 'valibot';
import type { AppLanguage } from '#core/texts/language';
import { polishOnly } from '#records/services/localized-names';
import { descriptions } from '#records/services/read-values';
import { code, text, textsOf, updatedOn, whole, wholeNumbers } from '#records/services/reference-values';

/** A seat, a couchette, a berth in a sleeping car. */
export const placeKind = v.pipe(
  v.object({
    kod: code,
    opisy: textsOf({ name: descriptions('nazwa') }),
    aktualizacjaData: updatedOn,
  }),
  v.transform((answer) => ({
    code: answer.kod,
    ...answer.opisy,
    updatedOn: answer.aktualizacjaData,
  })),
);

export type PlaceKind = Readonly<v.InferOutput<typeof placeKind>>;

/** What a traveller can ask for: a place in an open car, in a compartment, for a bicycle. */
export const placesType = v.pipe(
  v.object({
    kod: code,
    rodzajeMiejsc: wholeNumbers,
    klasy: wholeNumbers,
    opisy: textsOf({ name: descriptions('nazwa'), description: descriptions('opis') }),
    liczbaMiejscWPrzedziale: whole,
    usytuowanie: wholeNumbers,
    aktualizacjaData: updatedOn,
  }),
  v.transform((answer) => ({
    code: answer.kod,
    placesKindsIdsList: answer.rodzajeMiejsc,
    classesList: answer.klasy,
    ...answer.opisy,
    seatsInCompartment: answer.liczbaMiejscWPrzedziale,
    /** Codes of the locations that it has. */
    locations: answer.usytuowanie,
    updatedOn: answer.aktualizacjaData,
  })),
);

export type PlacesType = Readonly<v.InferOutput<typeof placesType>>;

/** What a place can be, by the operator's codes. */
export const placeKindCodes = { seat: 1, couchette: 2, bed: 3 } as const;

/** The types that the app tells apart, by their codes; 0 is any place. */
export const placeTypeCodes = {
  inCompartment: 1,
  openCarriage: 2,
  tableInCompartment: 3,
  familyCompartment: 4,
  business: 5,
  wheelchair: 6,
  bicycle: 24,
  table: 50,
  familyZone: 51,
  quietZone: 52,
  companion: 53,
} as const;

const { couchette, bed } = placeKindCodes;

/** The types of compartments by their codes: what one lies on there, and how many do. */
export const compartments: Readonly<Record<number, { readonly kind: number; readonly berths: number }>> = {
  12: { kind: couchette, berths: 3 },
  13: { kind: couchette, berths: 4 },
  14: { kind: couchette, berths: 6 },
  101: { kind: bed, berths: 1 },
  102: { kind: bed, berths: 2 },
  103: { kind: bed, berths: 3 },
  104: { kind: bed, berths: 4 },
  108: { kind: bed, berths: 1 },
  109: { kind: bed, berths: 2 },
  170101: { kind: bed, berths: 1 },
  170102: { kind: bed, berths: 2 },
  170103: { kind: bed, berths: 3 },
};

/** The choice of whatever place is free, which no table holds: `anyPlace(t('anyPlace'))`. */
export function anyPlace(name: string): PlacesType {
  return {
    code: 0,
    name: polishOnly(name),
    description: [],
    placesKindsIdsList: [],
    classesList: [],
    seatsInCompartment: 0,
    locations: [],
    updatedOn: undefined,
  };
}

const languages = ['PL', 'EN', 'DE', 'RU', 'UA'] as const;

/** Where in the car a place of some kind lies: at the window, in the middle, above. */
export const placeLocation = v.pipe(
  v.object({
    kod: code,
    rodzajMiejscaKod: code,
    opisy: v.pipe(
      v.array(v.object({ jezyk: v.string(), nazwa: text })),
      // Of two names in one language the first one counts.
      v.transform((entries) =>
        Object.fromEntries(entries.toReversed().map(({ jezyk, nazwa }) => [jezyk, nazwa])),
      ),
      v.object(v.entriesFromList(languages, v.string())),
    ),
    aktualizacjaData: updatedOn,
  }),
  v.transform(({ kod, rodzajMiejscaKod, opisy, aktualizacjaData }) => ({
    code: kod,
    placeKindCode: rodzajMiejscaKod,
    namePL: opisy.PL,
    nameEN: opisy.EN,
    nameDE: opisy.DE,
    nameRU: opisy.RU,
    nameUA: opisy.UA,
    updatedOn: aktualizacjaData,
  })),
);

export type PlaceLocation = Readonly<v.InferOutput<typeof placeLocation>>;

const nameFields = { pl: 'namePL', en: 'nameEN', de: 'nameDE', uk: 'nameUA' } as const;

/** Its name in the language of the app; where the operator gives none, the Polish one. */
export function placeLocationName(location: PlaceLocation, language: AppLanguage): string {
  return location[nameFields[language]] || location.namePL;
}
