import type { Language } from '../language.ts';

interface PriceTexts {
  discountRefused: string;
  discountOnSomeTrains: string;
  refundInFull: string;
  refundInPart: string;
  footprint: (train: string, car: string) => string;
}

export const priceTexts: Record<Language, PriceTexts> = {
  pl: {
    discountRefused:
      'Jedna z wybranych zniżek nie obowiązuje w tym połączeniu lub w tej ofercie. Wybierz inną.',
    discountOnSomeTrains: 'Zniżka obowiązuje tylko w części pociągów. Za pozostałe płacisz pełną cenę.',
    refundInFull: 'Do dnia przed wyjazdem zwrócimy całą kwotę.',
    refundInPart: 'Do dnia przed wyjazdem zwrócimy połowę kwoty.',
    footprint: (train, car) => `Pociągiem ${train} kg CO₂ na osobę, samochodem ${car} kg.`,
  },
  en: {
    discountRefused:
      'One of your discounts isn’t valid on this train or with this offer. Choose another one.',
    discountOnSomeTrains:
      'Your discount is valid on some of the trains only. You pay the full fare on the others.',
    refundInFull: 'Full refund until the day before you travel.',
    refundInPart: 'Half your money back until the day before you travel.',
    footprint: (train, car) => `${train} kg of CO₂ per person by train, ${car} kg by car.`,
  },
  de: {
    discountRefused:
      'Eine deiner Ermäßigungen gilt nicht für diese Verbindung oder dieses Angebot. Wähle eine andere.',
    discountOnSomeTrains:
      'Die Ermäßigung gilt nur in einem Teil der Züge. In den anderen zahlst du den Normalpreis.',
    refundInFull: 'Bis zum Tag vor der Reise bekommst du den vollen Preis zurück.',
    refundInPart: 'Bis zum Tag vor der Reise bekommst du die Hälfte zurück.',
    footprint: (train, car) => `Mit dem Zug ${train} kg CO₂ pro Person, mit dem Auto ${car} kg.`,
  },
  uk: {
    discountRefused: 'Одна з вибраних знижок не діє в цьому поїзді або в цій пропозиції. Виберіть іншу.',
    discountOnSomeTrains: 'Знижка діє лише в частині поїздів. В інших ви платите повну ціну.',
    refundInFull: 'До дня перед поїздкою повернемо всю суму.',
    refundInPart: 'До дня перед поїздкою повернемо половину суми.',
    footprint: (train, car) => `Поїздом ${train} кг CO₂ на особу, автомобілем ${car} кг.`,
  },
};
