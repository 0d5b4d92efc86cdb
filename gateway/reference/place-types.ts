import { berths } from './places/berths.ts';
import { seats } from './places/seats.ts';
import type { ReferenceTable } from './reference-table.ts';
import { descriptions } from './texts.ts';

/** The places that travellers can ask for. */
export const placeTypes = {
  method: 'pobierzTypyMiejsc',
  answerKey: 'typyMiejsc',
  entries: [...seats, ...berths].map(({ code, kind, name, text, classes, inCompartment, locations }) => ({
    kod: code,
    rodzajeMiejsc: [kind],
    klasy: classes,
    opisy: descriptions({ nazwa: name, opis: text }),
    liczbaMiejscWPrzedziale: inCompartment,
    usytuowanie: locations,
  })),
} satisfies ReferenceTable;
