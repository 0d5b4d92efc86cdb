import { inEachLanguage, type Texts } from '../texts.ts';
import type { SeasonTicket } from './season-ticket.ts';

const directions: Record<'oneWay' | 'bothWays', Texts> = {
  oneWay: {
    PL: 'w jedną stronę',
    EN: 'one way',
    DE: 'einfache Fahrt',
    UA: 'в один бік',
    RU: 'в одну сторону',
  },
  bothWays: {
    PL: 'tam i z powrotem',
    EN: 'both ways',
    DE: 'hin und zurück',
    UA: 'туди й назад',
    RU: 'туда и обратно',
  },
};

const onYourRoute: Texts = {
  PL: 'Jeździj, ile chcesz, na trasie do 240 km. Miejsce w pociągu możesz dokupić osobno.',
  EN: 'Travel as often as you like on a route of up to 240 km. You can add a seat reservation for each train.',
  DE: 'Fahre, so oft du willst, auf einer Strecke bis 240 km. Einen Sitzplatz kannst du dazubuchen.',
  UA: 'Їздіть скільки завгодно на маршруті до 240 км. Місце в поїзді можна докупити окремо.',
  RU: 'Ездите сколько угодно на маршруте до 240 км. Место в поезде можно докупить отдельно.',
};

/** Each with its codes for one way and for both. */
const byPeriod = [
  {
    codes: { oneWay: 32, bothWays: 33 },
    period: 'week',
    name: { PL: 'Tygodniowy', EN: 'Weekly', DE: 'Wochenkarte', UA: 'На тиждень', RU: 'На неделю' },
    short: {
      PL: 'Ważny 7 dni',
      EN: 'Valid for 7 days',
      DE: '7 Tage gültig',
      UA: 'Діє 7 днів',
      RU: 'Действует 7 дней',
    },
    refund: { maxdni: 1, maxminut: 0 },
  },
  {
    codes: { oneWay: 42, bothWays: 43 },
    period: 'month',
    name: { PL: 'Miesięczny', EN: 'Monthly', DE: 'Monatskarte', UA: 'На місяць', RU: 'На месяц' },
    short: {
      PL: 'Ważny miesiąc',
      EN: 'Valid for a month',
      DE: 'Einen Monat gültig',
      UA: 'Діє місяць',
      RU: 'Действует месяц',
    },
    refund: { maxdni: 7, maxminut: 0 },
  },
  {
    codes: { oneWay: 58, bothWays: 59 },
    period: 'quarter',
    name: { PL: 'Kwartalny', EN: 'Quarterly', DE: '3-Monats-Karte', UA: 'На квартал', RU: 'На квартал' },
    short: {
      PL: 'Ważny 3 miesiące',
      EN: 'Valid for 3 months',
      DE: '3 Monate gültig',
      UA: 'Діє 3 місяці',
      RU: 'Действует 3 месяца',
    },
    refund: { maxdni: 21, maxminut: 0 },
  },
  {
    codes: { oneWay: 36, bothWays: 37 },
    period: 'month',
    name: {
      PL: 'Miesięczny −20%',
      EN: 'Monthly −20%',
      DE: 'Monatskarte −20\u00a0%',
      UA: 'На місяць −20%',
      RU: 'На месяц −20%',
    },
    short: {
      PL: 'Ważny miesiąc na wybranych trasach',
      EN: 'Valid for a month on selected routes',
      DE: 'Einen Monat auf ausgewählten Strecken gültig',
      UA: 'Діє місяць на вибраних маршрутах',
      RU: 'Действует месяц на выбранных маршрутах',
    },
    refund: { maxdni: 7, maxminut: 0 },
    promotion: true,
    // Warszawa Centralna and Łódź Fabryczna, Poznań Główny and Wrocław Główny, Kraków Główny and Katowice
    relations: [
      [242, 1014],
      [1014, 242],
      [85, 159],
      [159, 85],
      [40, 201],
      [201, 40],
    ],
  },
] as const;

/** For one route, as often as the traveller likes. */
export const routeTickets: readonly SeasonTicket[] = byPeriod.flatMap(({ codes, name, ...ticket }) => {
  return (['oneWay', 'bothWays'] as const).map((route) => ({
    ...ticket,
    code: codes[route],
    route,
    name: inEachLanguage((language) => `${name[language]}, ${directions[route][language]}`),
    long: onYourRoute,
    trains: ['VXB', 'VXC', 'VXD'] as const,
    discounts: [1, 2, 3, 4, 10, 11, 20, 30, 37, 49, 77],
  }));
});
