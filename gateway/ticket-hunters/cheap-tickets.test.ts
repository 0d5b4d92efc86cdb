import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

const gateway = createGateway();
const [warsaw, krakow] = [5_150_242, 5_150_040];

const question = {
  date: '2027-01-15',
  fromStations: [warsaw],
  toStations: [] as number[],
  maxNoOfResults: 30,
  maxPriceFilter: 30_000,
  minPriceFilter: 0,
  pageNumber: 1,
  usePopularity: true,
  sortingRequest: [] as object[],
  trainCategoriesFilter: ['VXA', 'VXB', 'VXC', 'VXD'],
  trainClassFilter: [1, 2],
};

interface Element {
  vehicleNumber: string;
  trainCategory: string;
  trainClass: string;
  price: number;
  departureDate: string;
  arrivalStationName: string;
}

async function post(path: string, body: object) {
  const response = await gateway.fetch(
    appRequest(`/gateway${path}`, { method: 'POST', body: JSON.stringify(body) }),
  );
  return { status: response.status, answer: await response.json() };
}

async function find(changed: Partial<typeof question> = {}): Promise<Element[]> {
  return (await post('/wb/ticket-hunters/get', { ...question, ...changed })).answer.elements;
}

beforeEach(() => void vi.setSystemTime('2027-01-12T09:00:00Z'));
afterEach(() => void vi.useRealTimers());

test('a cheap ticket costs what the sale asks of one adult', async () => {
  const sorting = { usePopularity: false, sortingRequest: [{ element: 'PRICE', direction: 'ASCENDING' }] };
  const found = await find({ ...sorting, toStations: [krakow] });
  const prices = found.map(({ price }) => price);
  expect(prices).toEqual(prices.toSorted((one, other) => one - other));
  const [cheapest] = found;
  const { answer } = await post('/server/public/endpoint/Sprzedaz', {
    metoda: 'sprawdzCene',
    urzadzenieNr: 900,
    jezyk: 'PL',
    biletTyp: 1,
    ofertaKod: 1,
    powrot: false,
    opcjonalnie: false,
    odcinki: [
      {
        pociagNr: Number(cheapest?.vehicleNumber),
        wyjazdData: cheapest?.departureDate.slice(0, 19).replace('T', ' '),
        stacjaOdKod: 242,
        stacjaDoKod: 40,
        kilometry: 293,
      },
    ],
    podrozni: [{ kodZakupowyZnizki: 1010, podrozZOpiekunem: 0, typOpiekuna: 0, wspolneMiejsce: 0 }],
  });
  const line = answer.ceny.find(({ klasa }: { klasa: number }) => cheapest?.trainClass === `CLASS_${klasa}`);
  expect(line.cena).toBe(cheapest?.price);
});

test('anywhere are the larger cities, and every page has other tickets', async () => {
  const first = await find();
  const second = await find({ pageNumber: 2 });
  expect(new Set(first.map((one) => one.arrivalStationName)).size).toBeGreaterThan(3);
  expect(first).toHaveLength(30);
  const keys = [...first, ...second].map((one) => JSON.stringify(one));
  expect(new Set(keys).size).toBe(keys.length);
  expect(await find({ pageNumber: 99 })).toEqual([]);
});

test('what has left isn’t sold, and the filters count', async () => {
  vi.setSystemTime('2027-01-15T20:00:00Z');
  for (const { departureDate } of await find()) {
    expect(departureDate >= '2027-01-15T21:00:00' && departureDate < '2027-01-16').toBe(true);
  }
  vi.setSystemTime('2027-01-12T09:00:00Z');
  const chosen = await find({ trainCategoriesFilter: ['VXD'], trainClassFilter: [2], maxPriceFilter: 6000 });
  expect(chosen.length).toBeGreaterThan(0);
  for (const { price, trainCategory, trainClass } of chosen) {
    expect([price <= 6000, trainCategory, trainClass]).toEqual([true, 'VXD', 'CLASS_2']);
  }
});

test.each<[string, object]>([
  ['a day that isn’t on sale', { date: '2027-03-15' }],
  ['yesterday', { date: '2027-01-11' }],
  ['an unknown station', { fromStations: [1] }],
  ['page 0', { pageNumber: 0 }],
  ['a lowest price above the highest', { minPriceFilter: 300, maxPriceFilter: 200 }],
])('nobody searches for %s', async (_, changed) => {
  expect((await post('/wb/ticket-hunters/get', { ...question, ...changed })).status).toBe(400);
});
