import { Temporal } from 'temporal-polyfill';
import * as v from 'valibot';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { freePlaces, placeKey } from '../../availability/free-places.ts';
import { checkPrice } from '../../prices/price-check.ts';
import { priceQuestion } from '../../prices/price-question.ts';
import { findTrain, type Train } from '../../timetable/trains.ts';
import { abroad, anyPlace, exampleSale, type HeldTicket, returnOf, ride, toCracow } from '../example-sale.ts';

beforeEach(() => {
  vi.setSystemTime('2027-01-06T12:00:00Z');
});

afterEach(() => {
  vi.useRealTimers();
});

const express = findTrain(1002, Temporal.PlainDate.from('2027-01-13')) as Train;
const [anyType, wheelchair, bicycle, quietZone, companion, couchetteForSix, bedroomForTwo] = [
  0, 6, 24, 52, 53, 14, 102,
];
const [window, aisle] = [1, 2];
const young = { kodZakupowyZnizki: 1600, spolkaKolejowaKod: 0 };
const named = { ...anyPlace, wyborMiejscaRodzaj: 2 } as const;

function placesOf({ odcinki }: HeldTicket) {
  return odcinki.flatMap(({ miejsca }) => miejsca);
}

/** Those of the express to Cracow that can be had. */
function freeOn(taken: Set<string>) {
  return freePlaces(express, Date.now(), taken);
}

test.each([
  ['at the window', { usytowanieKod: window }, { usytuowanieKod: window, usytuowanieNazwa: 'window' }],
  ['at the aisle', { usytowanieKod: aisle }, { usytuowanieKod: aisle, usytuowanieNazwa: 'aisle' }],
  ['in the quiet zone', { miejsceTypKod: quietZone }, { miejsceTypKod: quietZone }],
  ['with a bicycle', { miejsceTypKod: bicycle }, { miejsceTypKod: bicycle }],
])('somebody sits %s, as they wished', async (_, wish, place) => {
  const { hold } = exampleSale();
  expect(placesOf(await hold(toCracow([{ ...anyPlace, ...wish }])))).toMatchObject([place]);
});

test('the place that was chosen on the map is held, and nobody else gets it', async () => {
  const { hold, taken } = exampleSale();
  const chosen = freeOn(taken).findLast(({ travelClass, type }) => travelClass === 2 && type === quietZone);
  const wish = { ...named, wagonNr: chosen?.carriage ?? 0, miejsceNr: chosen?.number ?? 0 };
  const own = { wagonNr: wish.wagonNr, miejsceNr: wish.miejsceNr };

  expect(placesOf(await hold(toCracow([wish])))).toMatchObject([own]);
  const [nearest] = placesOf(await hold(toCracow([wish])));
  expect(nearest).toMatchObject({ wagonNr: own.wagonNr, miejsceTypKod: quietZone });
  expect(nearest).not.toMatchObject(own);
});

test('a family sits together', async () => {
  const places = placesOf(await exampleSale().hold(toCracow([anyPlace, anyPlace, anyPlace, anyPlace])));
  const numbers = places.map(({ miejsceNr }) => miejsceNr);
  expect(new Set(places.map(({ wagonNr }) => wagonNr)).size).toBe(1);
  expect(Math.max(...numbers) - Math.min(...numbers)).toBeLessThan(8);
});

test.each([
  ['one bicycle', bicycle, 1, [anyType, anyType, anyType, bicycle]],
  ['two bicycles', bicycle, 2, [anyType, anyType, bicycle, bicycle]],
  ['a wheelchair', wheelchair, 0, [anyType, anyType, wheelchair, companion]],
  ['somebody else’s wheelchair', companion, 0, [anyType, anyType, anyType, companion]],
])(
  'a family with %s takes the places for it, and the others sit close by',
  async (_, type, bicycles, types) => {
    const wish = { ...anyPlace, miejsceTypKod: type };
    const places = placesOf(
      await exampleSale().hold({ ...toCracow([wish, wish, wish, wish]), liczbaRowerow: bicycles }),
    );
    const special = places.map(({ miejsceTypKod }) =>
      types.includes(miejsceTypKod) ? miejsceTypKod : anyType,
    );
    expect(special.toSorted((one, other) => one - other)).toEqual(types);
    expect(new Set(places.map(({ wagonNr }) => wagonNr)).size).toBe(1);
  },
);

test('two who want a bedroom lie in one, and pay for their berths', async () => {
  const wish = { ...anyPlace, miejsceTypKod: bedroomForTwo };
  const request = toCracow([wish, wish]);
  const odcinki = [{ ...ride(5000, 1034, 40), klasa: 2, miejsca: [wish, wish] }];
  const held = await exampleSale().hold({ ...request, odcinki });
  expect(held).toMatchObject({ cenaRezerwacja: 28_000 });
  const [one, other] = placesOf(held).map(({ wagonNr, miejsceNr }) => [wagonNr, Math.floor(miejsceNr / 10)]);
  expect(one).toEqual(other);
});

test('six who want couchettes lie in one compartment', async () => {
  const miejsca = Array(6).fill({ ...anyPlace, miejsceTypKod: couchetteForSix });
  const odcinki = [{ ...ride(5000, 1034, 40), klasa: 2, miejsca }];
  const places = placesOf(await exampleSale().hold({ ...toCracow(miejsca), odcinki }));
  const compartments = places.map(({ wagonNr, miejsceNr }) => `${wagonNr} ${Math.floor(miejsceNr / 10)}`);
  expect(compartments).toEqual(Array(6).fill(compartments[0]));
});

test('a full train gives no places, but a ticket all the same; who needs one for a bicycle gets none', async () => {
  const { hold, taken, ask, textOf } = exampleSale();
  for (const place of freeOn(taken)) taken.add(placeKey(express, place));
  expect(placesOf(await hold())).toEqual([]);
  const withBicycle = toCracow([{ ...anyPlace, miejsceTypKod: bicycle }]);
  expect(textOf(await ask(withBicycle))).toContain('no bicycle spaces left');
});

test('who has more bicycles than there are spaces left hears that fewer would do', async () => {
  const { taken, ask, textOf } = exampleSale();
  const wish = { ...anyPlace, miejsceTypKod: bicycle };
  const [, ...others] = freeOn(taken).filter(({ type }) => type === bicycle);
  for (const place of others) taken.add(placeKey(express, place));
  const refusal = textOf(await ask({ ...toCracow([wish, wish]), liczbaRowerow: 2 }));
  expect(refusal).toContain('Bring fewer bicycles');
});

test('a number of bicycles that no train could carry is refused, and doesn’t stop the server', async () => {
  const { message } = await exampleSale().ask({ ...toCracow(), liczbaRowerow: 1_000_000_000 });
  expect(message).toContain('liczbaRowerow');
});

test('nobody pays for a berth on a night train that has none left', async () => {
  const { taken, ask, textOf } = exampleSale();
  const night = findTrain(5000, Temporal.PlainDate.from('2027-01-13')) as Train;
  const berths = freePlaces(night, Date.now(), taken).filter(({ kind }) => kind > 1);
  for (const place of berths) taken.add(placeKey(night, place));
  const miejsca = [{ ...anyPlace, miejsceTypKod: couchetteForSix }];
  const odcinki = [{ ...ride(5000, 1034, 40), klasa: 2, miejsca }];
  expect(textOf(await ask({ ...toCracow(miejsca), odcinki }))).toContain('enough berths');
});

test('an exchange can have the places that it gives back on a full train, and they stay taken', async () => {
  const { buy, hold, ask, taken } = exampleSale();
  const request = { ...toCracow([{ ...anyPlace, miejsceTypKod: bicycle }]), liczbaRowerow: 1 };
  const old = await buy(request);
  for (const place of freeOn(taken)) taken.add(placeKey(express, place));
  const all = taken.size;
  const exchange = { ...request, rodzajOperacji: 1, wymianaTransakcjaNr: old.transakcjaNr } as const;

  const { transakcjaNr } = await hold(exchange);
  await ask({ metoda: 'anulujBilet', transakcjaNr });
  expect(taken.size).toBe(all);
  const bought = await buy(exchange);
  expect(placesOf(bought)).toEqual(placesOf(old));
  await ask(returnOf(old, bought.transakcjaNr));
  expect(taken.size).toBe(all);
});

function withTrain(pociagNr: number) {
  const request = toCracow();
  return { ...request, odcinki: request.odcinki.map((section) => ({ ...section, pociagNr })) };
}

/** The prices that the app is told before it registers the same. */
function toldPrices(
  { odcinki, podrozni }: { odcinki: readonly object[]; podrozni: readonly object[] },
  powrot = false,
) {
  const alone = { podrozZOpiekunem: 0, typOpiekuna: 0, wspolneMiejsce: 0 };
  const question = v.parse(priceQuestion, {
    biletTyp: 1,
    ofertaKod: 1,
    jezyk: 'EN',
    odcinki,
    podrozni: podrozni.map((one) => ({ ...one, ...alone })),
    powrot,
    opcjonalnie: false,
  });
  const answer = checkPrice(exampleSale().books, question, 'en');
  return 'ceny' in answer ? answer.ceny : [];
}

test('a ticket costs what was told, in each class', async () => {
  const { hold } = exampleSale();
  for (const klasa of [1, 2]) {
    const request = toCracow([anyPlace, anyPlace], klasa);
    const told = toldPrices(request).find((line) => line.klasa === klasa);
    expect(await hold(request)).toMatchObject({ cena: told?.cena, transakcjeNr: [{ cena: told?.cena }] });
  }
});

test.each([
  ['by day, without a refund', 'day', '4-3-1-2', false],
  ['by day, flexible', 'day', '2-1-1-2', false],
  ['there and back', 'day', '1-1-1-2', true],
  ['in a couchette', 'night', '3-2-2-2', false],
  ['in a bed', 'night', '3-1-3-2', false],
] as const)('abroad, a ticket %s costs what was told in złoty and euros', async (_, by, terms, isReturn) => {
  const request = abroad(by, terms, ['1990-05-01', '2018-05-01']);
  const [section] = request.odcinki;
  const odcinki = [{ ...section, stacjaOdKod: (section?.stacjaOdKod ?? 0) % 100_000, kilometry: 0 }];
  const podrozni = request.podrozni.map(({ dataUrodzenia }) => ({ kodZakupowyZnizki: 0, dataUrodzenia }));
  const told = toldPrices({ odcinki, podrozni }, isReturn).find(({ kodyOfert }) => kodyOfert.includes(terms));

  const held = await exampleSale().hold(request);
  expect(held).toMatchObject({ biletRodzaj: 24, cena: told?.cena, cenaEuro: told?.cenaEuro, cenaPsy: 0 });
  expect(placesOf(held)).toHaveLength(2);
});

test.each([
  [
    'a discount that the train doesn’t know',
    { ...toCracow(), podrozni: [young] },
    'no longer sold at that price',
  ],
  [
    'a discount that nobody knows',
    { ...toCracow(), podrozni: [{ ...young, kodZakupowyZnizki: 9 }] },
    'no longer available',
  ],
  ['a train that doesn’t run', withTrain(4), 'doesn’t run'],
  ['terms that were never told', abroad('day', '3-1-1-2'), 'no longer sold at that price'],
])('%s can’t be sold: the traveller reads why', async (_, request, reason) => {
  const { ask, textOf, books } = exampleSale();
  expect(textOf(await ask(request))).toContain(reason);
  expect(books.transactions.size).toBe(0);
});

test('a train is sold until it leaves', async () => {
  const { ask, hold, textOf } = exampleSale();
  const departure = new Date(`${ride(1002, 242, 40).wyjazdData.replace(' ', 'T')}+01:00`);
  vi.setSystemTime(departure);
  await hold(toCracow());
  vi.setSystemTime(departure.getTime() + 1000);
  for (const question of [toCracow(), abroad('day', '2-1-1-2')]) {
    expect(textOf(await ask(question))).toContain('already left');
  }
});
