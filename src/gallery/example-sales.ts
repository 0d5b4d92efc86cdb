import * as v from 'valibot';
import { formatApiDate, now } from '#core/time/warsaw-time';
import { registeredTicket } from '#records/tickets/read-ticket';
import type { RegisteredSale, RegisteredTravel } from '#sale/registration/registered-sale';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';

const [warszawa, krakow, praha] = [242, 40, 5_400_014];

interface Train {
  from: number;
  to: number;
  /** In hours from now. */
  departure: number;
  arrival: number;
  name?: string;
  seats: readonly [carriage: number, seat: number, differences?: object][];
}

function registered(biletNr: number, trains: readonly Train[], differences = {}): RegisteredTravel {
  const time = (hours: number) => formatApiDate(now().round('hour').add({ hours, minutes: 17 }));
  const answer = {
    ...{ biletRodzaj: 1, ofertaKod: 1, ofertaNazwa: 'Bilet „Normalny”', biletSeria: 'WN', biletNr },
    ...{ transakcjaNr: biletNr, cena: 28_390, ptuProcent: 8, ptuKwota: 2103, sprzedazData: time(0) },
    odcinki: trains.map(({ from, to, departure, arrival, name = 'VXB', seats }, place) => ({
      ...{ stacjaOdKod: from, stacjaDoKod: to, wyjazdData: time(departure), przyjazdData: time(arrival) },
      ...{ pociagKategoriaNazwa: name, pociagNr: 5310 + place, klasa: 2 },
      miejsca: seats.map(([wagonNr, miejsceNr, place]) => ({ wagonNr, miejsceNr, ...place })),
    })),
    ...differences,
  };
  const travel = exampleTravel(gdansk, poznan);
  return { travel, ticket: v.parse(registeredTicket, answer), luggagePrices: {} };
}

function saleOf(...travels: RegisteredSale['travels']): RegisteredSale {
  return { journey: { kind: 'oneWay', outbound: travels[0].travel }, travels, exchanged: [] };
}

const seats: Train['seats'] = [
  [5, 59, { miejsceTypNazwa: 'wagon bez przedziałów', usytuowanieKod: 1, usytuowanieNazwa: 'okno' }],
  [5, 60, { miejsceTypNazwa: 'wagon bez przedziałów', usytuowanieKod: 3, usytuowanieNazwa: 'korytarz' }],
];

export const thereAndBack = saleOf(
  registered(7_000_123, [{ from: warszawa, to: krakow, departure: 30, arrival: 32, seats }]),
  registered(7_000_124, [{ from: krakow, to: warszawa, departure: 80, arrival: 82, seats }]),
);

const berth = { miejsceTypKod: 12, miejsceTypNazwa: '3 osoby' };

export const abroadOnOneTicket = saleOf(
  registered(
    7_000_125,
    [
      { from: krakow, to: warszawa, departure: 20, arrival: 23, seats: [[3, 11]] },
      { from: warszawa, to: praha, departure: 24, arrival: 34, name: 'VXN', seats: [[301, 21, berth]] },
      { from: praha, to: krakow, departure: 80, arrival: 90, name: 'VXN', seats: [[302, 45, berth]] },
    ],
    { biletRodzaj: 24, cenaEuro: 6690 },
  ),
);
