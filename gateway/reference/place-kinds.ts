/*
 * Publishes the three kinds of place, seats, couchettes and beds, by passing each name through
 * descriptions.
 */
import type { ReferenceTable } from './reference-table.ts';
import { descriptions } from './texts.ts';

/**
 * Place types refer to these codes in rodzajeMiejsc and locations in rodzajMiejscaKod. A kind that
 * a place type uses must have an entry here, or the test fails.
 */
export const placeKinds = {
  method: 'pobierzRodzajeMiejsc',
  answerKey: 'rodzajeMiejsc',
  entries: [
    {
      kod: 1,
      nazwa: { PL: 'Miejsce siedzące', EN: 'Seat', DE: 'Sitzplatz', UA: 'Сидяче місце', RU: 'Сидячее место' },
    },
    {
      kod: 2,
      nazwa: { PL: 'Kuszetka', EN: 'Couchette', DE: 'Platz im Liegewagen', UA: 'Кушетка', RU: 'Кушетка' },
    },
    {
      kod: 3,
      nazwa: {
        PL: 'Miejsce w wagonie sypialnym',
        EN: 'Bed in a sleeping car',
        DE: 'Bett im Schlafwagen',
        UA: 'Спальне місце',
        RU: 'Спальное место',
      },
    },
  ].map(({ kod, nazwa }) => ({ kod, opisy: descriptions({ nazwa }) })),
} satisfies ReferenceTable;
