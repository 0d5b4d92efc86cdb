import { idWithAge } from './proofs.ts';
import type { Reduction } from './reduction.ts';

/** What the operator offers of its own accord. */
export const commercialReductions: readonly Reduction[] = [
  {
    code: 5,
    name: { PL: 'Senior 60+', EN: 'Senior 60+', DE: 'Senior/in 60+', UA: 'Пасажир 60+', RU: 'Пассажир 60+' },
    details: {
      PL: 'Nasza oferta dla każdego, kto skończył 60 lat.',
      EN: 'Our offer for everyone aged 60 or over.',
      DE: 'Unser Angebot für alle ab 60.',
      UA: 'Наша пропозиція для всіх, кому вже є 60.',
      RU: 'Наше предложение для всех, кому уже есть 60.',
    },
    proof: idWithAge,
    percent: 30,
    bothClasses: true,
    person: 'adult',
    popular: true,
  },
  {
    code: 60,
    name: {
      PL: 'Młodzi do 30 lat',
      EN: 'Young under 30',
      DE: 'Junge Leute unter 30',
      UA: 'Молодь до 30 років',
      RU: 'Молодёжь до 30 лет',
    },
    details: {
      PL: 'Nasza oferta dla każdego, kto nie skończył 30 lat, w pociągach VXC i VXD.',
      EN: 'Our offer for everyone under 30, on VXC and VXD trains.',
      DE: 'Unser Angebot für alle unter 30, in den Zügen VXC und VXD.',
      UA: 'Наша пропозиція для всіх, кому ще немає 30, у поїздах VXC і VXD.',
      RU: 'Наше предложение для всех, кому ещё нет 30, в поездах VXC и VXD.',
    },
    proof: idWithAge,
    percent: 25,
    person: 'adult',
    trains: ['VXC', 'VXD'],
  },
  {
    code: 65,
    name: {
      PL: 'Zniżka rodzinna',
      EN: 'Family discount',
      DE: 'Familienermäßigung',
      UA: 'Сімейна знижка',
      RU: 'Семейная скидка',
    },
    details: {
      PL: 'Dla 2 do 5 osób, gdy dorosły jedzie z dzieckiem do 16 lat.',
      EN: 'For 2 to 5 people, when an adult travels with a child under 16.',
      DE: 'Für 2 bis 5 Personen, wenn Erwachsene mit einem Kind unter 16 reisen.',
      UA: 'Для 2–5 осіб, коли дорослий їде з дитиною до 16 років.',
      RU: 'Для 2–5 человек, когда взрослый едет с ребёнком до 16 лет.',
    },
    proof: idWithAge,
    percent: 30,
    bothClasses: true,
  },
];
