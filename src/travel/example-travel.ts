import * as v from 'valibot';
import { warsawTime } from '#core/time/warsaw-time';
import { type Connection, foundConnections } from '#records/connections/connection';
import { offer } from '#records/offers/offer';
import { internationalSaleDiscount, saleDiscount } from '#records/offers/sale-discount';
import { type Station, station } from '#records/stations/station';
import { newPassenger } from './party/passenger';
import { type DomesticTravel, newTravel, type ReservationOnlyTravel } from './travel';
import type { TravelDefaults } from './travel-defaults';

/** Travels for tests: with one adult, on 10 May 2026 at 8:15. */
export function exampleTravel(from: Station, to: Station, ...via: readonly Station[]): DomesticTravel {
  const adult = newPassenger('adult', exampleDefaults.discount);
  const travel = newTravel(warsawTime(2026, 5, 10, 8, 15), exampleDefaults.offer, [adult]);
  const viaStations = via.map((place) => ({ station: place, stopMinutes: 10 }));
  return { ...travel, route: { ...travel.route, fromStation: from, toStation: to, viaStations } };
}

/** The same for the holder of a season ticket, who needs a seat only. */
export function exampleReservation(travel: DomesticTravel): ReservationOnlyTravel {
  return {
    ...travel,
    kind: 'reservationOnly',
    seasonTicket: { ticketSeries: 'WE', ticketNo: 33, relation: 'bothDirections', longestWay: 0 },
  };
}

export const gdansk = exampleStation('Gdańsk', { kod: 7 });
export const bydgoszcz = exampleStation('Bydgoszcz', { kod: 12 });
export const torun = exampleStation('Toruń', { kod: 15 });
export const poznan = exampleStation('Poznań', { kod: 30 });
export const berlin = exampleStation('Berlin', { kodEVA: 8_000_261 });

function exampleStation(nazwa: string, code: object): Station {
  return v.parse(station, { nazwa, kodAglomeracji: 0, wymianaAglomeracja: 0, ...code });
}

export const exampleDefaults: TravelDefaults = {
  offer: v.parse(offer, {
    kod: 1,
    dataRozpoczeciaPrzedsprzedazy: '2026-01-01',
    dataZakonczeniaPrzedsprzedazy: '2026-12-31',
    dataRozpoczeciaObowiazywania: '2026-01-01',
    dataZakonczeniaObowiazywania: '2026-12-31',
  }),
  discount: v.parse(saleDiscount, { kodZakupowy: 1010, opisy: [] }),
  internationalDiscounts: {
    adult: internationalDiscount(1, 'Dorosły'),
    child: internationalDiscount(2, 'Dziecko'),
  },
};

function internationalDiscount(kodZakupowy: number, nazwa: string) {
  return v.parse(internationalSaleDiscount, { kodZakupowy, opisy: [{ jezyk: 'PL', nazwa }] });
}

/** A connection on the day of the travels, with a change. */
export const exampleConnection = readConnection();

function readConnection(): Connection {
  const dates = { dataWyjazdu: '2026-05-10 09:00', dataPrzyjazdu: '2026-05-10 12:00' };
  const polaczenia = [{ ...dates, czasJazdy: 180, czasNaPrzesiadke: 10, pociagi: [dates, dates] }];
  const [connection] = v.parse(foundConnections, { polaczenia });
  if (!connection) throw new Error('The example connection is no longer readable');
  return connection;
}

/** A train on a day in May 2026, from one hour to another; from 24 on that is the next day. */
export function exampleTrain(from: number, to: number, day = 10): Connection {
  const [first] = exampleConnection.legs;
  const times = { departure: warsawTime(2026, 5, day, from), arrival: warsawTime(2026, 5, day, to) };
  return { ...exampleConnection, ...times, legs: first ? [{ ...first, ...times }] : [] };
}
