import * as v from 'valibot';
import { expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { saleDiscount } from '#records/offers/sale-discount';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { railwayCompany } from '#records/trains/railway-company';
import { exampleConnection, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import { anySeat, type SeatPreference } from '#travel/travel';
import { requestAtHome, type TravelAtHome } from './request-at-home';

const priceLine = { placeKind: 1, travelClass: 2, offer: 0, flexibility: 0 };
const travel: TravelAtHome = {
  ...exampleTravel(gdansk, poznan),
  connection: exampleConnection,
  priceLine,
  additionalTickets: ['bike', 'dog', 'bike'],
};

test('a travel is registered as it is stored, in the language of the app', async () => {
  await setLanguage('uk');
  expect(requestAtHome(travel, [])).toMatchObject({
    biletTyp: 1,
    ofertaKod: 1,
    liczbaRowerow: 2,
    jezyk: 'UK',
    odcinki: [{ wyjazdData: '2026-05-10 09:00:00', klasa: 2, miejsca: [] }, { miejsca: [] }],
    rodzajOperacji: 0,
    wymianaTransakcjaNr: null,
  });
  const nothing = { ...travel, connection: undefined };
  expect(() => requestAtHome(nothing, [])).toThrow();
});

test.each<[Partial<SeatPreference>, object]>([
  [
    { carriage: 7, seat: 33, location: 1 },
    { wyborMiejscaRodzaj: 0, wagonNr: 0, miejsceNr: 0, usytowanieKod: 1 },
  ],
  [
    { seatType: 'selected', carriage: 7, seat: 33 },
    { wyborMiejscaRodzaj: 2, wagonNr: 7, miejsceNr: 33 },
  ],
  [
    { seatType: 'nextTo', carriage: 7, seat: 33 },
    { wyborMiejscaRodzaj: 1, wagonNr: 7, miejsceNr: 33 },
  ],
  [{ seatType: 'shared' }, { wyborMiejscaRodzaj: 3, wagonNr: 0, miejsceNr: 0 }],
  [
    { placeType: 8, gender: 'female' },
    { miejsceTypKod: 8, plecKod: 2 },
  ],
])('the place %j is asked for by %j', (wish, sent) => {
  const seatPreferences = [[], [{ ...anySeat, ...wish }]];
  const { odcinki } = requestAtHome({ ...travel, seatPreferences }, []);
  expect(odcinki.map(({ miejsca }) => miejsca)).toMatchObject([[], [sent]]);
});

test.each([
  [undefined, 1010, 0],
  [1010, 1010, 0],
  [1400, 1400, 5],
])('somebody with the discount %s names their railway only where it counts', (code, sent, company) => {
  const discount = code === undefined ? undefined : v.parse(saleDiscount, { kodZakupowy: code, opisy: [] });
  const passenger = {
    ...newPassenger('adult', discount),
    railwayCompany: v.parse(railwayCompany, { kod: 5 }),
  };
  const { podrozni } = requestAtHome({ ...travel, passengers: [passenger] }, []);
  expect(podrozni).toEqual([{ kodZakupowyZnizki: sent, spolkaKolejowaKod: company }]);
});

test.each([
  ['the first ticket of the purchase that it replaces', {}, 5],
  ['the next one where that was given back', { zwrotData: '2026-05-09 12:00:00' }, 6],
])('an exchange names %s', (_, differences, named) => {
  const exchanged = v.parse(purchasedTickets, [
    { biletRodzaj: 1, transakcjaNr: 5, ...differences },
    { biletRodzaj: 1, transakcjaNr: 6 },
  ]);
  expect(requestAtHome(travel, exchanged)).toMatchObject({ rodzajOperacji: 1, wymianaTransakcjaNr: named });
});
