import * as v from 'valibot';
import { seasonOffer } from '#records/offers/season-offer';
import { registeredTicket } from '#records/tickets/read-ticket';
import type { SeasonTicket } from './season-reservation';

/** For tests: a monthly ticket from Gdańsk to Poznań and back, with the fields in which its offer and itself differ. */
export function exampleSeasonTicket(offer: object = {}, ticket: object = {}): SeasonTicket {
  return {
    ticket: v.parse(registeredTicket, {
      biletRodzaj: 1001,
      ofertaKod: 43,
      transakcjaNr: 5,
      biletSeria: 'WE',
      biletNr: 33,
      waznoscBiletuOd: '2026-03-01 00:00:00',
      waznoscBiletuDo: '2026-03-31 23:59:59',
      odcinki: [{ stacjaOdKod: 7, stacjaDoKod: 30, kilometry: 200, klasa: 2 }],
      ...ticket,
    }),
    offer: v.parse(seasonOffer, {
      kod: 43,
      typ: 1,
      klasy: [1, 2],
      kodyZakupoweZnizki: [1, 37],
      kategoriePociagow: ['VXC', 'VXD'],
      parametry: [],
      warunkiZwrotu: [],
      relacje: [],
      ...offer,
    }),
  };
}
