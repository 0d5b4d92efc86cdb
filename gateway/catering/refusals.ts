import type { KitchenTexts } from './ingredients.ts';

/** Why the kitchen doesn't do what it is asked, as the traveller reads it. */
export const refusals = {
  closed: {
    pl: 'Kuchnia w tym pociągu jest już zamknięta.',
    en: 'The kitchen on this train has closed.',
    de: 'Die Küche in diesem Zug hat schon geschlossen.',
    uk: 'Кухня в цьому поїзді вже зачинена.',
  },
  soldOut: {
    pl: 'Skończyło się: {dish}. Wybierz coś innego.',
    en: 'Sold out: {dish}. Please choose something else.',
    de: 'Ausverkauft: {dish}. Wähle bitte etwas anderes.',
    uk: 'Закінчилося: {dish}. Виберіть щось інше.',
  },
  tooMany: {
    pl: 'Jednego dania przynosimy najwyżej 10 porcji.',
    en: 'We bring up to 10 of one dish.',
    de: 'Von einem Gericht bringen wir höchstens 10 Portionen.',
    uk: 'Однієї страви приносимо не більше ніж 10 порцій.',
  },
  tooLittle: {
    pl: 'Zamówienie musi kosztować co najmniej 20\u00a0zł.',
    en: 'An order has to come to at least 20\u00a0zł.',
    de: 'Eine Bestellung muss mindestens 20\u00a0zł kosten.',
    uk: 'Замовлення має коштувати щонайменше 20\u00a0zł.',
  },
  unknownCarriage: {
    pl: 'W tym pociągu nie ma wagonu {carriage}. Sprawdź numer.',
    en: 'This train has no carriage {carriage}. Please check the number.',
    de: 'In diesem Zug gibt es keinen Wagen {carriage}. Prüfe die Nummer.',
    uk: 'У цьому поїзді немає вагона {carriage}. Перевірте номер.',
  },
  otherTraveller: {
    pl: 'Te zamówienia należą do innego konta.',
    en: 'These orders belong to another account.',
    de: 'Diese Bestellungen gehören zu einem anderen Konto.',
    uk: 'Ці замовлення належать до іншого акаунта.',
  },
  noSuchQuestion: {
    pl: 'Kuchnia już o to nie pyta.',
    en: 'The kitchen no longer asks about that.',
    de: 'Die Küche fragt nicht mehr danach.',
    uk: 'Кухня про це вже не питає.',
  },
} satisfies Record<string, KitchenTexts>;

export type Refusal = keyof typeof refusals;
