import * as v from 'valibot';
import { expect, test } from 'vitest';
import { parseServiceDate, warsawTime } from '#core/time/warsaw-time';
import { stationCodeOf } from '#records/stations/station-code';
import { registeredTicket } from '#records/tickets/read-ticket';
import type { TicketSeat } from '#records/tickets/ticket-section';
import { fetchTables } from '#store/fetch-tables';
import { stationDirectory } from '#store/station-directory';
import { find } from '#store/table';
import { railwayCompanies } from '#store/tables/reference-tables';
import { stations } from '#store/tables/station-table';
import { newBasket, withStations } from './basket';
import { exampleTariff } from './example-tariff';
import type { Travel, TravelRoute } from './travel';
import { lostWithTicket, travelFromTicket, wayBackFromTicket } from './travel-from-ticket';

await fetchTables([stations, railwayCompanies]);
const terms = {
  tariff: await exampleTariff(),
  stations: await stationDirectory(),
  railwayCompanies: await find(railwayCompanies),
  now: warsawTime(2026, 5, 10, 8, 15),
};

const [warszawa, krakow, zakopane, gdansk, wroclaw] = [242, 40, 1409, 248, 159];
const [berlin, praha] = [8_011_160, 5_400_014];

function ticket(stops: readonly number[], differences = {}) {
  const odcinki = stops.slice(1).map((stacjaDoKod, place) => ({
    stacjaOdKod: stops[place],
    stacjaDoKod,
    wyjazdData: `2026-05-31 ${8 + place}:00`,
    przyjazdData: `2026-05-31 ${8 + place}:50`,
  }));
  const numbers = { biletRodzaj: 1, ofertaKod: 1, transakcjaNr: 5, biletSeria: 'WN', biletNr: 7 };
  const podrozni = [{ kodZakupowyZnizki: 1010 }];
  return v.parse(registeredTicket, { ...numbers, odcinki, podrozni, ...differences });
}

function shown({ kind, route, passengers, offer, departure }: Travel) {
  return {
    way: [route.fromStation, ...route.viaStations.map(({ station }) => station), route.toStation].map(
      (station) => station?.name,
    ),
    party: passengers.map(({ age, discount, railwayCompany }) =>
      [age, kind === 'domestic' && discount?.code, railwayCompany?.code].filter(Boolean).join(' '),
    ),
    offer: kind === 'domestic' && offer?.code,
    departure: departure.toPlainDateTime().toString({ smallestUnit: 'minute' }),
  };
}

const [family, group] = [4, 14];
const [blind, pupil, staff, familyFare, unsold] = [1100, 1370, 1400, 1650, 1990];
const birthOf = (years: number) => ({ dataUrodzenia: `${2026 - years}-01-15` });

test.each([
  [
    'with a change',
    ticket([warszawa, krakow, zakopane]),
    { way: ['Warszawa Centralna', 'Zakopane'], party: ['adult 1010'], departure: '2026-05-31T08:00' },
  ],
  [
    'with many changes, through the place of the first one',
    ticket([gdansk, warszawa, wroclaw, krakow, zakopane]),
    { way: ['Gdańsk Główny', 'Warszawa Centralna', 'Zakopane'] },
  ],
  [
    'of staff, a pupil and somebody whose discount is no longer sold, by codes of both kinds',
    ticket([warszawa, krakow], {
      podrozni: [
        { znizkaKod: 40, spolkaKolejowaKod: 11 },
        { kodZakupowyZnizki: unsold, spolkaKolejowaKod: 0 },
        { kodZakupowyZnizki: pupil, spolkaKolejowaKod: 11 },
      ],
    }),
    { party: [`adult ${staff} 11`, 'adult 1010', expect.stringContaining(`${pupil}`)] },
  ],
  [
    'of a family, which begins with an adult and ends with a child',
    ticket([warszawa, krakow], {
      ofertaKod: family,
      podrozni: [blind, familyFare, pupil, familyFare].map((kodZakupowyZnizki) => ({ kodZakupowyZnizki })),
    }),
    {
      offer: family,
      party: [`adult ${blind}`, `adult ${familyFare}`, `child ${pupil}`, `child ${familyFare}`],
    },
  ],
  [
    'abroad, where the birth date tells who is a child',
    ticket([warszawa, berlin], {
      biletRodzaj: 24,
      podrozni: [{ kodZakupowyZnizki: 1 }, birthOf(26), birthOf(25), birthOf(8)],
    }),
    { way: ['Warszawa Centralna', 'Berlin Hbf'], party: ['adult', 'adult', 'child', 'child'] },
  ],
  [
    'from abroad with many changes, but through no place there',
    ticket([berlin, praha, wroclaw, krakow, zakopane], { biletRodzaj: 24 }),
    { way: ['Berlin Hbf', 'Zakopane'] },
  ],
])('a journey can be made again %s', (_, made, expected) => {
  expect(shown(travelFromTicket(made, made.sections, terms))).toMatchObject(expected);
});

test('who had a wheelchair space looks for trains with one', () => {
  const made = ticket([warszawa, krakow]);
  const sections = made.sections.map((train) => ({ ...train, seats: [{ typeCode: 6 } as TicketSeat] }));
  for (const make of [travelFromTicket, wayBackFromTicket]) {
    expect(make(made, made.sections, terms).filter.wheelchair).toBe(false);
    expect(make(made, sections, terms).filter.wheelchair).toBe(true);
  }
});

test('a journey is for whoever had the ticket, until it leads elsewhere', () => {
  const made = ticket([warszawa, krakow], { podroznyNazwa: 'Ewa Maria Kowalska' });
  const outbound = wayBackFromTicket(made, made.sections, terms);
  const basket = { ...newBasket(terms.now), journey: { kind: 'oneWay', outbound } } as const;
  const nameOn = (changed: Partial<TravelRoute>) =>
    withStations(basket, 'there', { ...outbound.route, ...changed }, terms.tariff).journey.outbound
      .travelerName;
  const fromStation = terms.stations.find(stationCodeOf(gdansk));
  expect(nameOn({ changeMinutes: 20 })).toBe('Ewa Maria Kowalska');
  expect(nameOn({ fromStation })).toBe('');
});

test.each([
  ['two weeks ahead', '2026-05-17 12:00:00', []],
  ['later', '2026-05-18 12:00:00', ['lostQfoOffer']],
])('a group that makes its journey again %s hears whether it has lost its ticket', (_, now, lost) => {
  const podrozni = [{ kodZakupowyZnizki: 1010 }, { kodZakupowyZnizki: pupil }];
  const made = ticket([warszawa, krakow], { ofertaKod: group, podrozni });
  const again = travelFromTicket(made, made.sections, { ...terms, now: parseServiceDate(now) });
  expect(lostWithTicket(made, again)).toEqual(lost);
});

test.each([
  ['at the arrival', '2026-05-10 08:15:00', '2026-05-31T09:50'],
  ['now, when that has passed', '2026-06-02 17:30:00', '2026-06-02T17:30'],
])('the way back begins %s', (_, now, departure) => {
  const made = ticket([warszawa, krakow, zakopane]);
  const back = wayBackFromTicket(made, made.sections, { ...terms, now: parseServiceDate(now) });
  expect(shown(back)).toMatchObject({
    way: ['Zakopane', 'Warszawa Centralna'],
    party: ['adult 1010'],
    departure,
  });
});
