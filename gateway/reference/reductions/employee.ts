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
      PL: 'Tańsze przejazdy dla osób, które pracują w spółkach kolejowych.',
      EN: 'Cheaper travel for everyone who works for a railway company.',
      DE: 'Günstiger reisen für alle, die bei einer Bahn arbeiten.',
      UA: 'Дешевший проїзд для тих, хто працює в залізничній компанії.',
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
      PL: 'Tańsze przejazdy dla osób na kolejowej emeryturze lub rencie.',
      EN: 'Cheaper travel for everyone who has retired from a railway company.',
      DE: 'Günstiger reisen für alle, die von der Bahn aus in Rente gegangen sind.',
      UA: 'Дешевший проїзд для тих, хто вийшов на пенсію із залізниці.',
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
      PL: 'Tańsze przejazdy dla małżonków i dzieci pracowników oraz emerytów kolei.',
      EN: 'Cheaper travel for the spouses and children of railway employees and pensioners.',
      DE: 'Günstiger reisen für alle, deren Eltern oder Partner bei der Bahn arbeiten oder gearbeitet haben.',
      UA: 'Дешевший проїзд для подружжя й дітей працівників залізниці та залізничників на пенсії.',
      RU: 'Льготный проезд для супругов и детей работников железной дороги и железнодорожников на пенсии.',
    },
    proof: railwayCard,
    percent: 80,
    bothClasses: true,
  },
];
