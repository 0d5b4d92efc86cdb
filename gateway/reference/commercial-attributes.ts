import type { ReferenceTable } from './reference-table.ts';
import type { Texts } from './texts.ts';

/** What a train offers, by the symbol that timetables print: the number of its pictogram and the text beside it. */
const attributes: Record<string, readonly [pictogram: string, text: Texts]> = {
  TW: [
    '01',
    {
      PL: 'Na części trasy autobus zastępczy',
      EN: 'Replacement bus on part of the route',
      DE: 'Teilweise Ersatzbus',
      UA: 'На частині маршруту автобус',
      RU: 'На части маршрута автобус',
    },
  ],
  AM: [
    '01',
    {
      PL: 'Autobus zastępczy',
      EN: 'Replacement bus',
      DE: 'Ersatzbus',
      UA: 'Автобус замість поїзда',
      RU: 'Автобус вместо поезда',
    },
  ],
  RP: [
    '02',
    {
      PL: 'Obowiązkowa rezerwacja miejsc',
      EN: 'Seat reservation required',
      DE: 'Reservierung erforderlich',
      UA: 'Обов’язкове бронювання місць',
      RU: 'Обязательное бронирование мест',
    },
  ],
  RE: [
    '02a',
    {
      PL: 'Obowiązkowa rezerwacja za granicą',
      EN: 'Seat reservation required abroad',
      DE: 'Reservierung im Ausland erforderlich',
      UA: 'За кордоном обов’язкове бронювання',
      RU: 'За границей обязательное бронирование',
    },
  ],
  RR: [
    '04',
    {
      PL: 'Możliwa rezerwacja miejsc',
      EN: 'Seats can be reserved',
      DE: 'Reservierung möglich',
      UA: 'Місця можна забронювати',
      RU: 'Места можно забронировать',
    },
  ],
  R4: [
    '04',
    {
      PL: 'Możliwa rezerwacja dla grup',
      EN: 'Groups can reserve seats',
      DE: 'Reservierung für Gruppen möglich',
      UA: 'Групи можуть забронювати місця',
      RU: 'Группы могут забронировать места',
    },
  ],
  K1: [
    '06',
    {
      PL: 'Tylko 1. klasa',
      EN: '1st class only',
      DE: 'Nur 1. Klasse',
      UA: 'Лише 1 клас',
      RU: 'Только 1 класс',
    },
  ],
  K2: [
    '09',
    {
      PL: 'Tylko 2. klasa',
      EN: '2nd class only',
      DE: 'Nur 2. Klasse',
      UA: 'Лише 2 клас',
      RU: 'Только 2 класс',
    },
  ],
  SW: [
    '15',
    {
      PL: 'Wagon sypialny',
      EN: 'Sleeping car',
      DE: 'Schlafwagen',
      UA: 'Спальний вагон',
      RU: 'Спальный вагон',
    },
  ],
  LW: [
    '17',
    {
      PL: 'Wagon z kuszetkami',
      EN: 'Couchette car',
      DE: 'Liegewagen',
      UA: 'Вагон із кушетками',
      RU: 'Вагон с кушетками',
    },
  ],
  SP: [
    '19',
    { PL: 'Miejsca siedzące', EN: 'Seats', DE: 'Sitzplätze', UA: 'Сидячі місця', RU: 'Сидячие места' },
  ],
  BW: [
    '23',
    {
      PL: 'Wagon restauracyjny',
      EN: 'Restaurant car',
      DE: 'Speisewagen',
      UA: 'Вагон-ресторан',
      RU: 'Вагон-ресторан',
    },
  ],
  JP: [
    '23',
    {
      PL: 'Jedzenie i napoje do miejsca',
      EN: 'Food and drink to your seat',
      DE: 'Essen und Trinken am Platz',
      UA: 'Їжа й напої до місця',
      RU: 'Еда с доставкой к месту',
    },
  ],
  MB: [
    '26',
    {
      PL: 'Wózek z napojami i przekąskami',
      EN: 'Drinks and snacks trolley',
      DE: 'Snacks und Getränke vom Servierwagen',
      UA: 'Візок із напоями та закусками',
      RU: 'Тележка с напитками и закусками',
    },
  ],
  95: [
    '30',
    {
      PL: 'Miejsca dla osób na wózkach',
      EN: 'Wheelchair spaces',
      DE: 'Rollstuhlplätze',
      UA: 'Місця для крісел колісних',
      RU: 'Места для людей на колясках',
    },
  ],
  97: [
    '31',
    {
      PL: 'Podnośnik dla wózków',
      EN: 'Wheelchair lift',
      DE: 'Hublift für Rollstühle',
      UA: 'Підіймач для крісел колісних',
      RU: 'Подъёмник для колясок',
    },
  ],
  93: [
    '33',
    {
      PL: 'Oznaczenia alfabetem Braille’a',
      EN: 'Signs in Braille',
      DE: 'Beschriftung in Braille',
      UA: 'Позначення шрифтом Брайля',
      RU: 'Обозначения шрифтом Брайля',
    },
  ],
  94: [
    '35',
    {
      PL: 'Toaleta dla osób na wózkach',
      EN: 'Accessible toilet',
      DE: 'Barrierefreies WC',
      UA: 'Безбар’єрний туалет',
      RU: 'Туалет, доступный на коляске',
    },
  ],
  FB: [
    '37',
    {
      PL: 'Miejsca na rowery',
      EN: 'Bicycle spaces',
      DE: 'Fahrradplätze',
      UA: 'Місця для велосипедів',
      RU: 'Места для велосипедов',
    },
  ],
  FK: [
    '38',
    {
      PL: 'Rower, jeśli jest wolne miejsce',
      EN: 'Bicycles if there is room',
      DE: 'Fahrräder, wenn Platz ist',
      UA: 'Велосипед, якщо є місце',
      RU: 'Велосипед, если есть место',
    },
  ],
  K: [
    '39',
    {
      PL: 'Miejsce na duży bagaż',
      EN: 'Room for large luggage',
      DE: 'Platz für großes Gepäck',
      UA: 'Місце для великого багажу',
      RU: 'Место для крупного багажа',
    },
  ],
  UA: [
    '40',
    {
      PL: 'Ekrany i zapowiedzi głosowe',
      EN: 'Screens and announcements',
      DE: 'Anzeigen und Ansagen',
      UA: 'Екрани й оголошення',
      RU: 'Экраны и объявления',
    },
  ],
  KL: [
    '46',
    { PL: 'Klimatyzacja', EN: 'Air conditioning', DE: 'Klimaanlage', UA: 'Кондиціонер', RU: 'Кондиционер' },
  ],
  PT: [
    '48',
    {
      PL: 'Przewijak w toalecie',
      EN: 'Baby changing table in the toilet',
      DE: 'Wickeltisch im WC',
      UA: 'Пеленальний столик у туалеті',
      RU: 'Пеленальный столик в туалете',
    },
  ],
  PV: [
    '48',
    {
      PL: 'Kącik dla rodziców z maluchem',
      EN: 'Corner for parents with a baby',
      DE: 'Eltern-Kind-Bereich',
      UA: 'Куточок для батьків з малюком',
      RU: 'Уголок для родителей с малышом',
    },
  ],
  GA: [
    '49',
    { PL: 'Gniazdka elektryczne', EN: 'Power sockets', DE: 'Steckdosen', UA: 'Розетки', RU: 'Розетки' },
  ],
  HD: ['51', { PL: 'Strefa ciszy', EN: 'Quiet zone', DE: 'Ruhebereich', UA: 'Зона тиші', RU: 'Зона тишины' }],
  WE: ['53', { PL: 'Wi-Fi', EN: 'Wi-Fi', DE: 'WLAN', UA: 'Wi-Fi', RU: 'Wi-Fi' }],
  CB: [
    '78',
    {
      PL: 'Automat z kawą i przekąskami',
      EN: 'Coffee and snack machine',
      DE: 'Kaffee- und Snackautomat',
      UA: 'Автомат із кавою та закусками',
      RU: 'Автомат с кофе и закусками',
    },
  ],
};

export const commercialAttributes = {
  method: 'pobierzAtrybutyHandlowe',
  answerKey: 'atrybutyHandlowe',
  entries: Object.entries(attributes).map(([symbol, [pictogram, text]]) => ({
    symbol,
    ...Object.fromEntries(
      Object.entries(text).map(([language, inLanguage]) => [`opis${language}`, inLanguage]),
    ),
    prezentowac: 1,
    plik: `ZORVIK_piktogramy-${pictogram}.svg`,
  })),
} satisfies ReferenceTable;
