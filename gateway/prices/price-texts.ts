import type { Language } from '../language.ts';
import type { Place } from './fares.ts';

interface PriceTexts {
  /** The service parts the lines of a name by "/". */
  earlyPrice: string;
  place: (place: Place) => string;
  lastPlaces: (place: string) => string;
  soldOut: (place: string) => string;
  discountRefused: string;
  discountOnSomeTrains: string;
  refundInFull: string;
  refundInPart: string;
  seasonRefundByDay: (day: string, fee: string) => string;
  seasonRefundByMinutes: (minutes: number, fee: string) => string;
  footprint: (train: string, car: string) => string;
  moreAbout: (address: string) => string;
}

export const priceTexts: Record<Language, PriceTexts> = {
  pl: {
    earlyPrice: 'Wczesny zakup/do 30% taniej',
    place: placeNames('1. klasa', '2. klasa', 'Kuszetki', 'Wagon sypialny'),
    lastPlaces: (place) => `${place}: zostały ostatnie miejsca.`,
    soldOut: (place) => `${place}: brak miejsc.`,
    discountRefused:
      'Jedna z wybranych zniżek nie obowiązuje w tym połączeniu lub w tej ofercie. Wybierz inną.',
    discountOnSomeTrains: 'Zniżka obowiązuje tylko w części pociągów. Za pozostałe płacisz pełną cenę.',
    refundInFull: 'Do dnia przed wyjazdem zwrócimy całą kwotę.',
    refundInPart: 'Do dnia przed wyjazdem zwrócimy połowę kwoty.',
    seasonRefundByDay: (day, fee) =>
      `Do ${day} zwrócimy Ci pieniądze za niewykorzystane dni, z potrąceniem ${fee}.`,
    seasonRefundByMinutes: (minutes, fee) =>
      `Do ${minutes}\u00a0minut od początku ważności zwrócimy Ci pieniądze, z potrąceniem ${fee}.`,
    footprint: (train, car) => `Pociągiem ${train}\u00a0kg CO₂ na osobę, samochodem ${car}\u00a0kg.`,
    moreAbout: (address) => `Więcej: ${address}`,
  },
  en: {
    earlyPrice: 'Early price/up to 30% off',
    place: placeNames('1st class', '2nd class', 'Couchettes', 'Beds'),
    lastPlaces: (place) => `${place}: only a few places left.`,
    soldOut: (place) => `${place}: sold out.`,
    discountRefused:
      'One of your discounts isn’t valid on this train or with this offer. Choose another one.',
    discountOnSomeTrains:
      'Your discount is valid on some of the trains only. You pay the full fare on the others.',
    refundInFull: 'Full refund until the day before you travel.',
    refundInPart: 'Half your money back until the day before you travel.',
    seasonRefundByDay: (day, fee) => `Until ${day}, you can get a refund for the days left, less ${fee}.`,
    seasonRefundByMinutes: (minutes, fee) =>
      `You can get a refund until ${minutes}\u00a0minutes after the ticket starts, less ${fee}.`,
    footprint: (train, car) => `${train}\u00a0kg of CO₂ per person by train, ${car}\u00a0kg by car.`,
    moreAbout: (address) => `More: ${address}`,
  },
  de: {
    earlyPrice: 'Frühpreis/bis zu 30\u00a0% günstiger',
    place: placeNames('1. Klasse', '2. Klasse', 'Liegewagen', 'Schlafwagen'),
    lastPlaces: (place) => `${place}: nur noch wenige Plätze.`,
    soldOut: (place) => `${place}: ausgebucht.`,
    discountRefused:
      'Eine deiner Ermäßigungen gilt nicht für diese Verbindung oder dieses Angebot. Wähle eine andere.',
    discountOnSomeTrains:
      'Die Ermäßigung gilt nur in einem Teil der Züge. In den anderen zahlst du den Normalpreis.',
    refundInFull: 'Bis zum Tag vor der Reise bekommst du den vollen Preis zurück.',
    refundInPart: 'Bis zum Tag vor der Reise bekommst du die Hälfte zurück.',
    seasonRefundByDay: (day, fee) =>
      `Bis zum ${day} bekommst du dein Geld für die restlichen Tage zurück, abzüglich ${fee}.`,
    seasonRefundByMinutes: (minutes, fee) =>
      `Bis ${minutes}\u00a0Minuten nach Gültigkeitsbeginn bekommst du dein Geld zurück, abzüglich ${fee}.`,
    footprint: (train, car) => `Mit dem Zug ${train}\u00a0kg CO₂ pro Person, mit dem Auto ${car}\u00a0kg.`,
    moreAbout: (address) => `Mehr dazu: ${address}`,
  },
  uk: {
    earlyPrice: 'Рання ціна/до 30% дешевше',
    place: placeNames('1 клас', '2 клас', 'Кушетки', 'Спальні місця'),
    lastPlaces: (place) => `${place}: залишилися останні місця.`,
    soldOut: (place) => `${place}: немає місць.`,
    discountRefused: 'Одна з вибраних знижок не діє в цьому поїзді або в цій пропозиції. Виберіть іншу.',
    discountOnSomeTrains: 'Знижка діє лише в частині поїздів. В інших ви платите повну ціну.',
    refundInFull: 'До дня перед поїздкою повернемо всю суму.',
    refundInPart: 'До дня перед поїздкою повернемо половину суми.',
    seasonRefundByDay: (day, fee) => `До ${day} повернемо гроші за решту днів, але утримаємо ${fee}.`,
    seasonRefundByMinutes: (minutes, fee) =>
      `Ще ${minutes}\u00a0хвилин після початку дії квитка повернемо гроші, але утримаємо ${fee}.`,
    footprint: (train, car) => `Поїздом ${train}\u00a0кг CO₂ на особу, автомобілем ${car}\u00a0кг.`,
    moreAbout: (address) => `Докладніше: ${address}`,
  },
};

function placeNames(firstClass: string, secondClass: string, couchettes: string, beds: string) {
  return ({ kind, travelClass }: Place) => {
    if (kind > 1) return kind === 2 ? couchettes : beds;
    return travelClass === 1 ? firstClass : secondClass;
  };
}
