import type { ReferenceTable } from './reference-table.ts';
import { descriptions } from './texts.ts';

export const placeKinds = {
  method: 'pobierzRodzajeMiejsc',
  answerKey: 'rodzajeMiejsc',
  updatedOn: '2026-03-02 03:00:00.000',
  entries: [
    {
      kod: 1,
      nazwa: { PL: 'Miejsce siedzące', EN: 'Seat', DE: 'Sitzplatz', UA: 'Сидяче місце', RU: 'Сидячее место' },
    },
    { kod: 2, nazwa: { PL: 'Kuszetka', EN: 'Couchette', DE: 'Liegeplatz', UA: 'Кушетка', RU: 'Кушетка' } },
    {
      kod: 3,
      nazwa: {
        PL: 'Miejsce sypialne',
        EN: 'Sleeper',
        DE: 'Schlafplatz',
        UA: 'Спальне місце',
        RU: 'Спальное место',
      },
    },
  ].map(({ kod, nazwa }) => ({ kod, opisy: descriptions({ nazwa }) })),
} satisfies ReferenceTable;
