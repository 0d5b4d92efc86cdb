import type { Account } from '../accounts/account.ts';
import type { TakenPlaces } from '../availability/free-places.ts';
import type { Language } from '../language.ts';
import { type Books, payAtOnce } from '../sale/books.ts';
import { registerAtHome } from '../sale/register-ticket.ts';
import type { QuestionAtHome } from '../sale/registration-questions.ts';
import { type Ride, warsawTimeOf } from '../timetable/trains.ts';
import { doneAt } from '../warsaw-time.ts';

export type Buyer = ReturnType<typeof createBuyer>;

const adult = { kodZakupowyZnizki: 1010, spolkaKolejowaKod: 0 };

const anyPlace = {
  miejsceTypKod: 0,
  usytowanieKod: 0,
  wyborMiejscaRodzaj: 0,
  wagonNr: 0,
  miejsceNr: 0,
  plecKod: 0,
} as const;

/** Buys tickets for a traveller as the app does, but at any time. */
export function createBuyer(books: Books, taken: TakenPlaces, traveller: Account, language: Language) {
  const name = `${traveller.firstName} ${traveller.lastName}`;

  /** Pays what was registered, and gives the number of its transaction. */
  function pay(registered: { transakcjaNr: number } | object): number {
    if (!('transakcjaNr' in registered)) throw new Error(`Nothing is sold: ${JSON.stringify(registered)}`);
    payAtOnce(books, registered.transakcjaNr, name);
    return registered.transakcjaNr;
  }

  return {
    /** A ticket at home, for a seat in second class on each train. */
    buy: (boughtAt: number, rides: readonly Ride[]): number => {
      return doneAt(boughtAt, () => {
        const question: QuestionAtHome = {
          biletTyp: 1,
          ofertaKod: 1,
          liczbaRowerow: 0,
          biletPodstawowySeria: '',
          biletPodstawowyNr: 0,
          jezyk: 'PL',
          odcinki: rides.map(({ train, from, to }) => ({
            wyjazdData: warsawTimeOf(from.departure).toPlainDateTime(),
            stacjaOdKod: from.station,
            stacjaDoKod: to.station,
            pociagNr: train.number,
            klasa: 2,
            kilometry: to.kilometre - from.kilometre,
            miejsca: [anyPlace],
          })),
          podrozni: [adult],
          rodzajOperacji: 0,
          wymianaTransakcjaNr: null,
        };
        return pay(registerAtHome(books, taken, question, language, traveller));
      });
    },
  };
}
