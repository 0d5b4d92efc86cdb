/*
 * Runs fetchTrainRoute against the test gateway. Two stations are put into the table beforehand,
 * because without their codes it throws before it asks anything. The first test checks both the
 * stops that come back and the request that was sent; the others change the ticket or the answer,
 * and each has to end in a rejection.
 */
import * as v from 'valibot';
import { beforeAll, expect, test } from 'vitest';
import { formatApiDay, formatHourMinute, now } from '#core/time/warsaw-time';
import { station } from '#records/stations/station';
import { type TicketSection, ticketSection } from '#records/tickets/ticket-section';
import { replaceAll } from '#store/table';
import { stations } from '#store/tables/station-table';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { fetchTrainRoute } from './train-route';

/**
 * The ticket names Warsaw by its kod and Kaunas by its kodEVA, since the entry for Kaunas below
 * has no kod. So both ways of finding a station are covered.
 */
const [centralna, kaunas] = [242, 2_407_904];
const nextWeek = formatApiDay(now().add({ days: 7 }));

/** On the train to Vilnius, as far as Kaunas. */
function ride(more: object = {}): TicketSection {
  return v.parse(ticketSection, {
    pociagNr: 6400,
    stacjaOdKod: centralna,
    stacjaDoKod: kaunas,
    wyjazdData: `${nextWeek} 07:51:00`,
    ...more,
  });
}

beforeAll(async () => {
  const entries = [
    { nazwa: 'Warszawa Centralna', kod: centralna, kodEVA: 5_100_242 },
    { nazwa: 'Kaunas', kodEVA: kaunas },
  ];
  const city = { kodAglomeracji: 0, wymianaAglomeracja: 0 };
  await replaceAll(
    stations,
    entries.map((entry) => v.parse(station, { ...entry, ...city })),
  );
});

test('a train stops between where the traveller gets on and off, and doesn’t where it only crosses a border', async () => {
  const { from, between, to } = await fetchTrainRoute(ride());
  expect([from, ...between, to].map(({ stationName }) => stationName)).toEqual([
    'Warszawa Centralna',
    'Warszawa Wschodnia',
    'Białystok',
    'Suwałki',
    'Trakiszki',
    'Mockava',
    'Marijampolė',
    'Kazlų Rūda',
    'Kaunas',
  ]);
  expect(from.departure && formatHourMinute(from.departure)).toBe('07:51');
  expect(from.platform).toMatch(/^\d+a?$/);
  // The 242 of the ticket has become 5100242 here, and the departure is sent without its seconds.
  expect(await requestsTo('/Pociagi')[0]?.json()).toMatchObject({
    dataWyjazdu: `${nextWeek}T07:51`,
    stacjaWyjazdu: 5_100_242,
    stacjaPrzyjazdu: kaunas,
    numerPociagu: 6400,
  });
});

/**
 * Arrival and departure are both set, so a route made of these stops can't fail for want of a
 * time, only because of its stations.
 */
const stop = (kodStacji: string, time: string) => ({
  kodStacji,
  dataPrzyjazdu: `Wed Jan 13 ${time}:00 CET 2027`,
  dataWyjazdu: `Wed Jan 13 ${time}:00 CET 2027`,
});
const [inWarsaw, inKaunas] = [stop('5100242', '07:51'), stop(String(kaunas), '14:00')];

// Station 7 isn't in the table, and null doesn't fit the schema of the answer. In the last two
// cases the route is cut to begin at Warsaw, and no Kaunas is left in it: once because it was
// never there, once because it came before Warsaw.
test.each([
  ['a train that doesn’t run', ride({ pociagNr: 6402 }), {}],
  ['a station that nobody knows', ride({ stacjaDoKod: 7 }), {}],
  ['an answer without a route', ride(), { merge: { trasePrzejezdu: null } }],
  ['a route that leads elsewhere', ride(), { merge: { trasePrzejezdu: { trasaPrzejazdu: [inWarsaw] } } }],
  ['the way back', ride(), { merge: { trasePrzejezdu: { trasaPrzejazdu: [inKaunas, inWarsaw] } } }],
])('%s is a failure', async (_, section, fault) => {
  gateway.faults.add({ path: '*/Pociagi', ...fault });
  await expect(fetchTrainRoute(section)).rejects.toThrow();
});
