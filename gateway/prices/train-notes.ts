import type { Language } from '../language.ts';
import type { Ride } from '../timetable/trains.ts';

/** What there is to say about the price of some trains, by their name. */
const notes: Readonly<Record<string, Record<Language, string>>> = {
  Obwarzanek: {
    pl: 'Obwarzanek do kawy jest w cenie biletu.',
    en: 'The price includes a bagel with your coffee.',
    de: 'Ein Kringel zum Kaffee ist im Preis inbegriffen.',
    uk: 'Бублик до кави входить у ціну квитка.',
  },
  Oscypek: {
    pl: 'Narty, snowboard albo sanki, zwykle za 20\u00a0zł, jadą tym pociągiem w cenie biletu: stojak znajdziesz przy drzwiach każdego wagonu. W soboty i w ferie jedzie z nami dużo osób, dlatego przyjdź na peron kilka minut wcześniej.',
    en: 'Skis, snowboards and sledges, usually 20\u00a0zł, are included in the price on this train: you’ll find a rack by the doors of each carriage. Many people travel with us on Saturdays and in the winter holidays, so come to the platform a few minutes early.',
    de: 'Ski, Snowboard oder Schlitten, sonst für 20\u00a0zł, sind in diesem Zug im Preis inbegriffen: Den Ständer findest du an den Türen jedes Wagens. Samstags und in den Winterferien fahren viele mit uns, komm deshalb ein paar Minuten früher zum Bahnsteig.',
    uk: 'Лижі, сноуборд або санки, зазвичай за 20\u00a0zł, у цьому поїзді входять у ціну квитка: стійка є біля дверей кожного вагона. У суботу та в зимові канікули з нами їде багато людей, тому приходьте на перон на кілька хвилин раніше.',
  },
};

export function notesOn(rides: readonly Ride[], language: Language): readonly string[] {
  const names = new Set(rides.map(({ train }) => train.name));
  return [...names].flatMap((name) => notes[name]?.[language] ?? []);
}
