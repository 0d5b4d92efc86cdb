/** An entry of the register, as it answers it: what looks like a number comes as one. */
interface Company {
  Nazwa: string;
  /** Empty in a village without streets. */
  Ulica: string;
  NrNieruchomosci: string | number;
  NrLokalu: string | number;
  KodPocztowy: string;
  Miejscowosc: string;
  MiejscowoscPoczty: string;
}

interface RegisterNumber {
  nip: string;
  /** What the number is good for trying out. */
  about: string;
  companies: readonly Company[] | 'out of order';
}

/** Any other number belongs to nobody. */
export const registerNumbers: readonly RegisterNumber[] = [
  {
    nip: '5260250972',
    about: 'a company in Warsaw',
    companies: [
      {
        Nazwa: 'Pracownia Wisła sp. z o.o.',
        Ulica: 'ul. Długa',
        NrNieruchomosci: 12,
        NrLokalu: 4,
        KodPocztowy: '00-238',
        Miejscowosc: 'Warszawa',
        MiejscowoscPoczty: 'Warszawa',
      },
    ],
  },
  {
    nip: '1002003003',
    about: 'two companies under one number',
    companies: [
      {
        Nazwa: 'Browar Nad Odrą S.A.',
        Ulica: 'ul. Księcia Witolda',
        NrNieruchomosci: '48A',
        NrLokalu: '',
        KodPocztowy: '50-202',
        Miejscowosc: 'Wrocław',
        MiejscowoscPoczty: 'Wrocław',
      },
      {
        Nazwa: 'Browar Nad Odrą S.A. Oddział w Opolu',
        Ulica: 'ul. Krakowska',
        NrNieruchomosci: 31,
        NrLokalu: '',
        KodPocztowy: '45-075',
        Miejscowosc: 'Opole',
        MiejscowoscPoczty: 'Opole',
      },
    ],
  },
  {
    nip: '1004005006',
    about: 'a company in a village without streets',
    companies: [
      {
        Nazwa: 'Pasieka Bartnik Jan Zieliński',
        Ulica: '',
        NrNieruchomosci: 7,
        NrLokalu: '',
        KodPocztowy: '17-230',
        Miejscowosc: 'Teremiski',
        MiejscowoscPoczty: 'Białowieża',
      },
    ],
  },
  { nip: '1005006002', about: 'a number that belongs to nobody', companies: [] },
  { nip: '1001001002', about: 'the register is out of order', companies: 'out of order' },
];
