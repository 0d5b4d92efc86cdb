import * as v from 'valibot';
import { expect, test } from 'vitest';
import { priceCheckResult } from '#records/price-check';
import { choiceOf } from '#records/price-line';
import { stationCodeOf } from '#records/stations/station-code';
import { referenceTasks } from '#store/reference-update';
import { stations } from '#store/tables/station-table';
import { withRoute } from '#travel/change-route';
import { berlin, exampleDefaults, exampleTrain, exampleTravel, poznan } from '#travel/example-travel';
import { newInternationalPassenger } from '#travel/party/passenger';
import { anySeat, type InternationalTravel } from '#travel/travel';
import { bothWays } from './both-ways';
import { requestAbroad } from './request-abroad';

await referenceTasks.find(({ name }) => name === stations.name)?.update();

const [night, together] = v.parse(priceCheckResult, {
  ceny: [
    { oferta: 3, klasa: 2, rodzajMiejscaKod: 3, cena: 1, kodyOfert: ['3'] },
    { oferta: 1, klasa: 2, rodzajMiejscaKod: 1, cena: 1, kodyOfert: ['1'] },
  ],
  kodKorelacji: '',
}).lines;
if (!night || !together) throw new Error('The prices are no longer readable');

const [krakow, prague] = [40, 5_400_014].map(stationCodeOf);

/** By one train, at home or back there. */
function travelBy(hour: number, isBack = false): InternationalTravel {
  const example = exampleTravel(poznan, poznan);
  const travel = withRoute(example, { ...example.route, toStation: berlin }, exampleDefaults);
  const train = exampleTrain(hour, hour + 3);
  const legs = train.legs.map((leg) => ({
    ...leg,
    fromStation: (isBack ? prague : krakow) ?? leg.fromStation,
    toStation: (isBack ? krakow : prague) ?? leg.toStation,
  }));
  if (travel.kind !== 'international') throw new Error('Berlin is abroad');
  return { ...travel, connection: { ...train, legs } };
}

test('a chosen berth abroad is asked for, by the terms of its price', async () => {
  const child = {
    ...newInternationalPassenger('child', exampleDefaults.internationalDiscounts.child),
    firstName: 'Ola',
    lastName: 'Nowak',
    birthDate: Temporal.PlainDate.from('2020-03-04'),
    childCarer: 'withCarer',
    carerTicketType: 'other',
  } as const;
  const travel: InternationalTravel = {
    ...travelBy(22),
    passengers: [child, newInternationalPassenger('adult', undefined)],
    seatPreferences: [[{ ...anySeat, seatType: 'selected', placeType: 8, carriage: 5, seat: 12 }]],
    additionalTickets: ['dog', 'guideDog', 'dog', 'bike', 'baggage'],
  };
  expect(await requestAbroad(travel, night)).toMatchObject({
    biletTyp: 1,
    kodyOfert: ['3'],
    odcinki: [{ klasa: 2, miejsca: [{ wagonNr: 5, miejsceNr: 12, miejsceRodzaj: 3 }] }],
    podrozni: [
      {
        kodZakupowyZnizki: 2,
        imie: 'Ola',
        dataUrodzenia: '2020-03-04',
        podrozZOpiekunem: true,
        typBiletuOpiekuna: 2,
      },
      { kodZakupowyZnizki: 0, dataUrodzenia: null, podrozZOpiekunem: false },
    ],
    liczbaPsow: 2,
    liczbaRowerow: 1,
    liczbaBagazy: 1,
  });
});

test('both ways abroad are one ticket, with the seats of both', async () => {
  const window = { ...anySeat, location: 1 };
  const priceLine = choiceOf(together);
  const outbound = { ...travelBy(8), priceLine, seatPreferences: [[anySeat]] };
  const returnTravel = { ...travelBy(20, true), priceLine, seatPreferences: [[window]] };
  const travel = bothWays({ kind: 'return', outbound, returnTravel });
  if (travel.kind !== 'international') throw new Error('It leads abroad');
  const { odcinki } = await requestAbroad(travel, together);
  const [there, back] = odcinki;
  expect(there?.stacjaOdKod).toBeGreaterThan(1_000_000);
  expect([back?.stacjaOdKod, back?.stacjaDoKod]).toEqual([there?.stacjaDoKod, there?.stacjaOdKod]);
  expect(odcinki.map(({ miejsca }) => miejsca[0]?.usytowanieKod)).toEqual([0, 1]);
});
