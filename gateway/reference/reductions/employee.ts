import { railwayCard } from './proofs.ts';
import type { Reduction } from './reduction.ts';

/** The travel that railways grant to their people. Each of these is bought with the code of a company. */
export const employeeReductions: readonly Reduction[] = [
  {
    code: 40,
    name: {
      PL: 'Pracownik kolei',
      EN: 'Railway employee',
      DE: 'Bahnbeschäftigte',
      UA: 'Працівник залізниці',
      RU: 'Работник железной дороги',
    },
    details: {
      PL: 'Ulgowe usługi transportowe dla osób zatrudnionych w spółkach kolejowych.',
      EN: 'Staff travel for everyone who works for a railway company.',
      DE: 'Fahrvergünstigung für alle, die bei einem Bahnunternehmen arbeiten.',
      UA: 'Пільговий проїзд для тих, хто працює в залізничній компанії.',
      RU: 'Льготный проезд для тех, кто работает в железнодорожной компании.',
    },
    proof: railwayCard,
    percent: 80,
    bothClasses: true,
    person: 'adult',
  },
  {
    code: 41,
    name: {
      PL: 'Emeryt kolejowy',
      EN: 'Retired railway worker',
      DE: 'Bahnrentner/in',
      UA: 'Залізничник на пенсії',
      RU: 'Железнодорожник-пенсионер',
    },
    details: {
      PL: 'Ulgowe usługi transportowe dla osób, które z kolei odeszły na emeryturę lub rentę.',
      EN: 'Staff travel for everyone who retired from a railway company.',
      DE: 'Fahrvergünstigung für alle, die von der Bahn aus in Rente gegangen sind.',
      UA: 'Пільговий проїзд для тих, хто вийшов на пенсію із залізниці.',
      RU: 'Льготный проезд для тех, кто вышел на пенсию с железной дороги.',
    },
    proof: railwayCard,
    percent: 80,
    bothClasses: true,
    person: 'adult',
  },
  {
    code: 42,
    name: {
      PL: 'Rodzina kolejarza',
      EN: 'Railway family',
      DE: 'Bahnfamilie',
      UA: 'Родина залізничника',
      RU: 'Семья железнодорожника',
    },
    details: {
      PL: 'Ulgowe usługi transportowe dla małżonków i dzieci pracowników oraz emerytów kolejowych.',
      EN: 'Staff travel for the spouses and children of railway employees and pensioners.',
      DE: 'Fahrvergünstigung für Ehepartner und Kinder von Bahnbeschäftigten und Bahnrentnern.',
      UA: 'Пільговий проїзд для подружжя й дітей працівників залізниці та залізничників на пенсії.',
      RU: 'Льготный проезд для супругов и детей работников железной дороги и железнодорожников на пенсии.',
    },
    proof: railwayCard,
    percent: 80,
    bothClasses: true,
  },
];
