import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

const [centralna, krakow, katowice, gdynia, zakopane] = [242, 40, 201, 1034, 1409];
const [berlin, budapest] = [8011160, 5507901];
const [fullFare, student, young, bigFamily] = [1010, 1020, 1600, 15];

interface Journey {
  from: number;
  to: number;
  train: number;
}

interface Train {
  nrPociagu: number;
  kategoriaPociagu: string;
  stacjaWyjazdu: number;
  stacjaPrzyjazdu: number;
  dataWyjazdu: string;
  dataPrzyjazdu: string;
  kilometry: number;
}

const express: Journey = { from: centralna, to: krakow, train: 1002 };
const nightTrain: Journey = { from: gdynia, to: krakow, train: 5000 };
const toBerlin: Journey = { from: centralna, to: berlin, train: 6000 };
const toBudapest: Journey = { from: katowice, to: budapest, train: 6300 };

const gateway = createGateway();

/** A week before the trains of these tests: half of their travellers have booked. */
beforeEach(() => {
  vi.setSystemTime('2027-01-06T12:00:00Z');
});

afterEach(() => {
  vi.useRealTimers();
});

async function post(service: string, request: object) {
  const body = JSON.stringify({ urzadzenieNr: 900, ...request });
  const path = `/gateway/server/public/endpoint/${service}`;
  const response = await gateway.fetch(appRequest(path, { method: 'POST', body }));
  return response.json();
}

/** The trains of a day, by default a Wednesday. */
async function trainsOf({ from, to }: Omit<Journey, 'train'>, day = '2027-01-13') {
  const { polaczenia } = await post('Pociagi', {
    metoda: 'wyszukajPolaczenia',
    dataWyjazdu: `${day} 00:00:00`,
    stacjaWyjazdu: from,
    stacjaPrzyjazdu: to,
    liczbaPolaczen: 0,
    polaczeniaBezposrednie: 1,
    czasNaPrzesiadkeMin: 0,
    czasNaPrzesiadkeMax: 600,
    liczbaPrzesiadekMax: 0,
    braille: 0,
  });
  return polaczenia.flatMap(({ pociagi }: { pociagi: Train[] }) => pociagi) as Train[];
}

/** The sections as the app makes them from a connection that it has found. */
async function sectionsOf(journey: Journey) {
  const train = (await trainsOf(journey)).find(({ nrPociagu }) => nrPociagu === journey.train);
  return [sectionOf(train as Train)];
}

function sectionOf({ dataWyjazdu, stacjaWyjazdu, stacjaPrzyjazdu, nrPociagu, kilometry }: Train) {
  return {
    wyjazdData: dataWyjazdu.slice(0, 19).replace('T', ' '),
    stacjaOdKod: stacjaWyjazdu,
    stacjaDoKod: stacjaPrzyjazdu,
    pociagNr: nrPociagu,
    kilometry,
  };
}

function traveller(discount: number, more: object = {}) {
  return { kodZakupowyZnizki: discount, podrozZOpiekunem: 0, typOpiekuna: 0, wspolneMiejsce: 0, ...more };
}

async function priceOf(journey: Journey, more: object = {}) {
  return post('Sprzedaz', {
    metoda: 'sprawdzCene',
    jezyk: 'PL',
    odcinki: await sectionsOf(journey),
    podrozni: [traveller(fullFare)],
    ofertaKod: 1,
    biletTyp: 1,
    powrot: false,
    opcjonalnie: false,
    ...more,
  });
}

interface Price {
  cena: number;
  cenaEuro: number;
  rodzajMiejscaKod: number;
  klasa: number;
  oferta: number;
  czyPropozycjaZwrotna?: boolean;
  komunikatKod: number;
  cenaTypNazwa: string;
}

function amounts({ ceny }: { ceny: Price[] }): number[] {
  return ceny.map(({ cena }) => cena);
}

test('the same question gives the same price', async () => {
  const first = await priceOf(express);
  expect(first).toMatchObject({
    bledy: [],
    kilometry: expect.any(Number),
    kodKorelacji: expect.any(String),
    ceny: [
      { rodzajMiejscaKod: 1, klasa: 1, komunikatKod: 0, cenaEuro: 0 },
      { rodzajMiejscaKod: 1, klasa: 2, komunikatKod: 0, cenaEuro: 0 },
    ],
  });
  expect((await priceOf(express)).ceny).toEqual(first.ceny);
});

test('discounts, offers and the size of the party make the price', async () => {
  const [first = 0, second = 0] = amounts(await priceOf(express));
  expect(first).toBeGreaterThan(second);
  const withDiscount = await priceOf(express, { podrozni: [traveller(student)] });
  expect(amounts(withDiscount)).toEqual([first, Math.round(second * 0.49)]);
  const party = [traveller(fullFare), traveller(fullFare)];
  const asFamily = await priceOf(express, { podrozni: party, ofertaKod: bigFamily });
  expect(amounts(asFamily)).toEqual([first * 1.4, second * 1.4].map(Math.round));
});

test('whoever books early pays a special price, which is gone when the train fills', async () => {
  const secondClassAt = async (moment: string) => {
    vi.setSystemTime(moment);
    return (await priceOf(express)).ceny[1];
  };
  const early = await secondClassAt('2026-12-14T12:00:00Z');
  const late = await secondClassAt('2027-01-12T12:00:00Z');
  expect(early).toMatchObject({ cenaTypKod: 3, cenaTypNazwa: 'Wczesny zakup/do 30% taniej' });
  expect(late).toMatchObject({ cenaTypKod: 1, cenaTypNazwa: '' });
  expect(early.cena).toBe(0.7 * late.cena);
});

test('prices tell of the last places, and of none where the train is full', async () => {
  vi.setSystemTime('2027-01-14T23:00:00Z');
  const seen = new Set<string>();
  for (const train of await trainsOf(express, '2027-01-15')) {
    const { kategoriaPociagu, nrPociagu, dataWyjazdu, dataPrzyjazdu } = train;
    const times = [dataWyjazdu, dataPrzyjazdu].map((time) => time.slice(0, 19));
    const way = [5_150_000 + centralna, 5_150_000 + krakow];
    const path = [kategoriaPociagu, nrPociagu, ...times, ...way].join('/');
    const response = await gateway.fetch(appRequest(`/gateway/availability/frequency/${path}`));
    const { CLASS2 } = await response.json();
    const { noOfAvailableSpots: free, noOfReservedSpots: reserved } = CLASS2[0];
    const { cena, komunikatKod } = (await priceOf(express, { odcinki: [sectionOf(train)] })).ceny[1];
    const [told, code] =
      free === 0 ? ['full', 30] : reserved / (free + reserved) >= 0.95 ? ['last', 999] : ['free', 0];
    expect(komunikatKod, `${nrPociagu} is ${told}`).toBe(code);
    expect(cena > 0).toBe(free > 0);
    seen.add(String(told));
  }
  expect(seen).toEqual(new Set(['full', 'last', 'free']));
});

test('couchettes can be sold out while there are beds and seats, and have no price then', async () => {
  const sunday = await trainsOf(nightTrain, '2027-01-17');
  vi.setSystemTime('2027-01-16T20:00:00Z');
  const odcinki = sunday.filter(({ nrPociagu }) => nrPociagu === nightTrain.train).map(sectionOf);
  const { ceny }: { ceny: Price[] } = await priceOf(nightTrain, { odcinki });
  const soldOut = ceny.filter(({ cena }) => cena <= 0);
  expect(soldOut).toMatchObject([
    { rodzajMiejscaKod: 2, komunikatKod: 30, komunikatTekst: 'Kuszetki: brak miejsc.' },
  ]);
});

test('a night train has couchettes and beds, which cost more than a seat', async () => {
  const { ceny }: { ceny: Price[] } = await priceOf(nightTrain);
  expect(ceny.map(({ rodzajMiejscaKod, klasa }) => [rodzajMiejscaKod, klasa])).toEqual([
    [1, 1],
    [1, 2],
    [2, 2],
    [3, 2],
  ]);
  const inSecondClass = amounts({ ceny: ceny.slice(1) });
  expect(inSecondClass).toEqual(inSecondClass.toSorted((one, other) => one - other));
});

test.each([
  ['by day', toBerlin, false, [2, 4]],
  ['by night', toBudapest, false, [3, 4]],
  ['there and back', toBerlin, true, [1]],
])('abroad %s, prices are in euros too and belong to an offer', async (_, journey, powrot, offers) => {
  const { ceny }: { ceny: Price[] } = await priceOf(journey, { podrozni: [traveller(0)], powrot });
  expect([...new Set(ceny.map(({ oferta }) => oferta))].toSorted()).toEqual(offers);
  expect(ceny.every(({ cena, cenaEuro }) => cenaEuro > 0 && cena > cenaEuro)).toBe(true);
});

test('on the day of a journey abroad nobody can pay for a refund that is no longer given', async () => {
  vi.setSystemTime('2027-01-12T23:30:00Z');
  const { ceny }: { ceny: Price[] } = await priceOf(toBerlin);
  expect(new Set(ceny.map(({ czyPropozycjaZwrotna }) => czyPropozycjaZwrotna))).toEqual(new Set([false]));
  expect((await priceOf(toBerlin, { powrot: true })).ceny).toEqual([]);
});

test('a small child on its carer’s seat travels abroad for nothing, an older one for half', async () => {
  const priceFor = async (more: object) => {
    return (await priceOf(toBerlin, { podrozni: [traveller(0, more)] })).ceny[0].cenaEuro;
  };
  const adult = await priceFor({ dataUrodzenia: '2012-01-13' });
  const child = await priceFor({ dataUrodzenia: '2012-01-14' });
  expect(Math.abs(child - adult / 2)).toBeLessThanOrEqual(10);
  expect(await priceFor({ dataUrodzenia: '2022-05-01', wspolneMiejsce: 1 })).toBe(0);
});

/** To Zakopane with a change in Kraków: by an express that doesn't know the discount, and a train that does. */
const legs: readonly Journey[] = [express, { from: krakow, to: zakopane, train: 3206 }];

test('a discount that only some of the trains know makes those cheaper', async () => {
  const young30 = { podrozni: [traveller(young)] };
  const [toKrakow, toZakopane] = [await priceOf(express), await priceOf(legs[1] as Journey)];
  const odcinki = (await Promise.all(legs.map(sectionsOf))).flat();
  const { ceny, komunikat } = await priceOf(express, { ...young30, odcinki });
  expect(ceny.map(({ komunikatKod }: Price) => komunikatKod)).toEqual([0, 0]);
  const [, expressFare = 0] = amounts(toKrakow);
  const [, otherFare = 0] = amounts(toZakopane);
  expect(amounts({ ceny })[1]).toBe(Math.round(expressFare + otherFare * 0.75));
  expect(komunikat).toContain('tylko w części pociągów');
});

test('a discount that none of the trains knows is refused with each price, which is the full fare', async () => {
  const refused = await priceOf(express, { podrozni: [traveller(young)] });
  expect(refused.ceny.map(({ komunikatKod }: Price) => komunikatKod)).toEqual([11, 11]);
  expect(amounts(refused)).toEqual(amounts(await priceOf(express)));
});

test.each([
  ['an unknown discount', { podrozni: [traveller(9999)] }, 'Tej zniżki już nie ma. Wybierz inną.'],
  ['an unknown offer', { ofertaKod: 77 }, 'Tej oferty już nie ma. Wybierz inną.'],
  ['a family of one', { ofertaKod: bigFamily }, 'Ta oferta nie jest dla tylu osób. Wybierz inną.'],
  [
    'a train that doesn’t run',
    { odcinki: [{ wyjazdData: '2027-01-13 03:00:00', stacjaOdKod: 242, stacjaDoKod: 40, kilometry: 1 }] },
    'Ten pociąg nie kursuje w wybranym dniu.',
  ],
])('%s is refused with its reason', async (_, more, reason) => {
  const { bledy, ceny } = await priceOf(express, more);
  expect(bledy[0].opisy[0]).toEqual({ jezyk: 'PL', komunikat: reason });
  expect(ceny).toBeUndefined();
});

test('groups have to book two weeks ahead', async () => {
  const group = { ofertaKod: 14, podrozni: [traveller(fullFare), traveller(student)] };
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-30T12:00:00Z') });
  expect(amounts(await priceOf(express, group))).toHaveLength(2);
  vi.setSystemTime(new Date('2026-12-31T12:00:00Z'));
  expect((await priceOf(express, group)).bledy).toMatchObject([{ kod: 6 }]);
});

test.each([
  ['discounts of the offer', { podrozni: [traveller(fullFare), traveller(student)], ofertaKod: 1 }, 0, ''],
  ['a discount of a season ticket', { podrozni: [traveller(student)], ofertaKod: 43 }, 0, ''],
  [
    'a discount that the offer doesn’t know',
    { podrozni: [traveller(young)], ofertaKod: bigFamily },
    1,
    'Zniżka „Młodzi do 30 lat” nie łączy się z tą ofertą. Wybierz inną.',
  ],
  [
    'an unknown discount',
    { podrozni: [traveller(9990)], ofertaKod: 1 },
    1,
    expect.stringContaining('nie ma'),
  ],
])('%s', async (_, party, komunikatKod, komunikatNazwa) => {
  const answer = await post('Sprzedaz', { metoda: 'sprawdzZnizki', jezyk: 'PL', ...party });
  expect(answer).toEqual({ bledy: [], komunikatKod, komunikatNazwa });
});
