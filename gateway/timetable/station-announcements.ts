/**
 * Keeps a fixed table of notices in five languages and picks those that concern at least one of
 * the given stations. The search goes through the table and not through the stations, so asking
 * for 1085 and 1138 gives the bus notice once, and the answer follows the order of the table. No
 * match, or no station at all, gives an empty list.
 */
interface Announcement {
  stations: readonly number[];
  text: { trescPL: string; trescEN: string; trescDE: string; trescRU: string; trescUK: string };
}

const announcements: readonly Announcement[] = [
  {
    stations: [1002],
    text: {
      trescPL: 'Warszawa Zachodnia: przebudowa peronów. Na przesiadkę zaplanuj 10 minut więcej.',
      trescEN: 'Warszawa Zachodnia: the platforms are being rebuilt. Allow 10 more minutes to change trains.',
      trescDE: 'Warszawa Zachodnia: Die Bahnsteige werden umgebaut. Plane zum Umsteigen 10 Minuten mehr ein.',
      trescRU: 'Warszawa Zachodnia: идёт ремонт платформ. Заложите на пересадку на 10 минут больше.',
      trescUK: 'Warszawa Zachodnia: триває перебудова платформ. Заплануйте на пересадку на 10 хвилин більше.',
    },
  },
  {
    stations: [1085, 1138, 1148, 1156, 1192, 1397],
    text: {
      trescPL: 'Na Hel zamiast pociągów jeżdżą autobusy. Odjeżdżają sprzed dworców.',
      trescEN: 'Buses replace the trains to Hel. They leave from outside the stations.',
      trescDE: 'Nach Hel fahren Busse statt der Züge. Sie halten vor den Bahnhöfen.',
      trescRU: 'В Хель вместо поездов ходят автобусы. Они отправляются от вокзалов.',
      trescUK: 'Hel: замість поїздів їздять автобуси. Вони відправляються від вокзалів.',
    },
  },
];

/** An announcement that concerns several of the stations comes once. */
export function announcementsFor(stations: readonly number[]) {
  // The texts are handed out as the table's own objects, not as copies, so callers must not change
  // them.
  return announcements
    .filter((announcement) => announcement.stations.some((station) => stations.includes(station)))
    .map(({ text }) => text);
}
