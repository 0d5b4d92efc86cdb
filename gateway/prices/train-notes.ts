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
    pl: 'W pociągu ten bilet kosztuje o 20.00 zł więcej, więc kup go przed podróżą. W cenie jest miejsce na narty, snowboard albo sanki: stojak znajdziesz przy drzwiach każdego wagonu. W soboty i w ferie jedzie z nami dużo osób, dlatego przyjdź na peron kilka minut wcześniej.',
    en: 'This ticket costs 20.00 zł more on the train, so buy it before you travel. The price includes a space for your skis, your snowboard or your sledge: you find a rack by the doors of each carriage. Many people travel with us on Saturdays and in the winter holidays, so come to the platform a few minutes early.',
    de: 'Im Zug kostet dieses Ticket 20.00 zł mehr, kauf es also vor der Fahrt. Ein Platz für Ski, Snowboard oder Schlitten ist im Preis inbegriffen: Den Ständer findest du an den Türen jedes Wagens. Samstags und in den Winterferien fahren viele mit uns, komm deshalb ein paar Minuten früher zum Bahnsteig.',
    uk: 'У поїзді цей квиток коштує на 20.00 zł більше, тому купіть його до поїздки. У ціну входить місце для лиж, сноуборда або санок: стійка є біля дверей кожного вагона. У суботу та в зимові канікули з нами їде багато людей, тому приходьте на перон на кілька хвилин раніше.',
  },
};

export function notesOn(rides: readonly Ride[], language: Language): readonly string[] {
  const names = new Set(rides.map(({ train }) => train.name));
  return [...names].flatMap((name) => notes[name]?.[language] ?? []);
}
