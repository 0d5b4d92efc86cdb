import type { Place } from './fares.ts';

/** One entry of the list `ceny`: an ordinary price that nothing speaks against. */
export function priceLine({ kind, travelClass }: Place, amount: number) {
  return {
    cena: amount,
    cenaEuro: 0,
    cenaTypKod: 1,
    cenaTypNazwa: '',
    komunikatKod: 0,
    komunikatTekst: '',
    oferta: 0,
    elastycznosc: 0,
    zwrotInfo: '',
    rodzajMiejscaKod: kind,
    klasa: travelClass,
    kodyOfert: [] as readonly (number | string)[],
    czyPropozycjaZwrotna: true,
    czyPropozycjaWymienialna: true,
  };
}
