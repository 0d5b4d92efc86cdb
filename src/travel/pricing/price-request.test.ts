import { expect, test } from 'vitest';
import { withRoute } from '#travel/change-route';
import {
  berlin,
  exampleConnection,
  exampleDefaults,
  exampleReservation,
  exampleTravel,
  gdansk,
  poznan,
} from '#travel/example-travel';
import { newInternationalPassenger } from '#travel/party/passenger';
import { priceCheckRequest } from './price-request';

const domestic = exampleTravel(gdansk, poznan);

test('a train without a number and a station without a code are asked for as such', () => {
  const { odcinki } = priceCheckRequest(domestic, exampleConnection);
  const section = { wyjazdData: '2026-05-10 09:00:00', stacjaOdKod: null, stacjaDoKod: null, kilometry: 0 };
  expect(JSON.parse(JSON.stringify(odcinki))).toEqual([section, section]);
});

test('a place is asked for with the season ticket that it is for', () => {
  const { biletTyp, podrozni } = priceCheckRequest(exampleReservation(domestic), exampleConnection);
  expect(biletTyp).toBe(3);
  expect(podrozni).toMatchObject([{ biletPodstawowySeria: 'WE', biletPodstawowyNr: '33' }]);
});

test('abroad a child is named with its age and its carer', () => {
  const travel = withRoute(domestic, { ...domestic.route, toStation: berlin }, exampleDefaults);
  if (travel.kind !== 'international') throw new Error('Berlin is abroad');
  const child = {
    ...newInternationalPassenger('child', exampleDefaults.internationalDiscounts.child),
    firstName: 'Ola',
    birthDate: Temporal.PlainDate.from('2022-03-04'),
    childCarer: 'withCarer',
    carer: 'other',
    carerTicketType: 'normal',
    carerTicketSeries: 'AB',
    carerTicketNumber: 1234,
    sharedPlace: 'togetherIfPossible',
  } as const;
  const { podrozni } = priceCheckRequest({ ...travel, passengers: [child] }, exampleConnection);
  expect(JSON.parse(JSON.stringify(podrozni))).toEqual([
    {
      kodZakupowyZnizki: 0,
      imie: 'Ola',
      dataUrodzenia: '2022-03-04',
      podrozZOpiekunem: 1,
      typOpiekuna: 2,
      typBiletuOpiekuna: 1,
      biletSeriaOpiekun: 'AB',
      biletNrOpiekun: '1234',
      wspolneMiejsce: 1,
    },
  ]);
});
