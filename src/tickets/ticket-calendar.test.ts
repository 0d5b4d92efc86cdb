import * as v from 'valibot';
import { beforeAll, expect, test } from 'vitest';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { fetchTables } from '#store/fetch-tables';
import { stationDirectory } from '#store/station-directory';
import { stations } from '#store/tables/station-table';
import { calendarEntries } from './ticket-calendar';

const [warszawa, krakow, gdansk, berlin] = [242, 40, 248, 8_011_160];

beforeAll(async () => {
  await fetchTables([stations]);
  await setLanguage('en');
  await loadRoomTexts();
});

type Train = readonly [no: number, from: number, to: number, departure: string, arrival: string];

function ticket(trains: readonly Train[], differences = {}) {
  const odcinki = trains.map(([pociagNr, stacjaOdKod, stacjaDoKod, wyjazdData, przyjazdData]) => ({
    ...{ pociagNr, stacjaOdKod, stacjaDoKod, wyjazdData, przyjazdData },
    pociagKategoriaNazwa: 'VXC',
  }));
  return {
    biletRodzaj: 1,
    ofertaKod: 1,
    transakcjaNr: 5,
    biletSeria: 'WN',
    biletNr: 7,
    odcinki,
    ...differences,
  };
}

const toKrakow: Train = [1234, warszawa, krakow, '2026-05-10 09:00', '2026-05-10 11:30'];
const nightTrain: Train = [400, gdansk, warszawa, '2026-10-24 23:30', '2026-10-25 04:00'];
const abroad = { biletRodzaj: 24, ofertaKod: 1 };

test.each<[string, readonly object[], readonly object[]]>([
  [
    'a change of trains',
    [ticket([[77, gdansk, warszawa, '2026-05-10 05:00', '2026-05-10 08:30'], toKrakow])],
    [{ id: '5WN7', hours: 6.5, description: expect.stringContaining('VXC 77 + VXC 1234') }],
  ],
  [
    'two tickets for one train, and a dog',
    [ticket([toKrakow], { liczbaPsow: 1 }), ticket([toKrakow], { biletNr: 8 })],
    [{ hours: 2.5, description: expect.stringMatching(/VXC 1234(?! \+).*WN7 \+ WN8/s) }],
  ],
  [
    'two tickets, of which the last one was returned',
    [
      ticket([[77, gdansk, warszawa, '2026-05-10 05:00', '2026-05-10 08:30']]),
      ticket([toKrakow], { biletNr: 8, zwrotData: '2026-05-09 12:00' }),
    ],
    [{ hours: 3.5, title: expect.stringMatching(/^Gdańsk.*Warszawa/) }],
  ],
  ['the night when the clocks go back', [ticket([nightTrain])], [{ hours: 5.5 }]],
  [
    'there and back on one ticket abroad',
    [
      ticket(
        [
          [1, gdansk, warszawa, '2026-05-10 06:00', '2026-05-10 09:00'],
          [2, warszawa, berlin, '2026-05-10 12:00', '2026-05-10 18:00'],
          [3, berlin, gdansk, '2026-05-12 08:00', '2026-05-12 15:00'],
        ],
        abroad,
      ),
    ],
    [
      { id: '5WN7', hours: 12, title: expect.stringMatching(/^Gdańsk.*Berlin/) },
      { id: '5WN7-2', hours: 7, title: expect.stringMatching(/^Berlin.*Gdańsk/) },
    ],
  ],
])('a journey with %s stands in the calendar', async (_, bought, expected) => {
  const entries = calendarEntries(v.parse(purchasedTickets, bought), await stationDirectory());
  const withHours = entries.map((entry) => ({
    ...entry,
    hours: entry.start.until(entry.end).total({ unit: 'hours' }),
  }));
  expect(withHours).toMatchObject(expected);
});
