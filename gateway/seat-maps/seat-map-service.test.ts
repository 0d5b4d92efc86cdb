import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createGateway, type Gateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

const [centralna, krakow, poznan, wroclaw, gdynia] = [242, 40, 85, 159, 1034];
const [zakopane, legnica, zielonaGora] = [1409, 1197, 1419];

/** A Friday. */
const day = '2027-01-15';

let gateway: Gateway;

beforeEach(() => {
  gateway = createGateway();
  vi.setSystemTime('2027-01-14T12:00:00Z');
});

afterEach(() => {
  vi.useRealTimers();
});

interface Leg {
  nrPociagu: number;
  kategoriaPociagu: string;
  stacjaWyjazdu: number;
  stacjaPrzyjazdu: number;
  dataWyjazdu: string;
  dataPrzyjazdu: string;
  grm: number;
  przedzialPlec?: number[];
}

interface Composition {
  pojazdTyp: string;
  wagony: number[];
  klasa0: number[];
  klasa1: number[];
  wagonyNiedostepne?: number[];
  wagonySchemat?: Record<number, string>;
  klasaDomyslnyWagon?: Record<number, number>;
}

async function ask(path: string) {
  return gateway.fetch(appRequest(`/gateway/${path}`));
}

async function askTimetable(request: object) {
  const body = JSON.stringify({ urzadzenieNr: 900, ...request });
  const path = '/gateway/server/public/endpoint/Pociagi';
  return (await gateway.fetch(appRequest(path, { method: 'POST', body }))).json();
}

async function findLeg([from, to, number]: readonly number[]): Promise<Leg> {
  const { polaczenia } = await askTimetable({
    metoda: 'wyszukajPolaczenia',
    dataWyjazdu: `${day} 00:00:00`,
    stacjaWyjazdu: from,
    stacjaPrzyjazdu: to,
    liczbaPolaczen: 0,
    polaczeniaBezposrednie: 1,
    czasNaPrzesiadkeMin: 0,
    czasNaPrzesiadkeMax: 0,
    liczbaPrzesiadekMax: 0,
    braille: 0,
  });
  const legs: Leg[] = polaczenia.flatMap(({ pociagi }: { pociagi: Leg[] }) => pociagi);
  return legs.find(({ nrPociagu }) => nrPociagu === number) as Leg;
}

const epaCode = (station: number) => 5_150_000 + station;
const digits = (time: string, count: number) => time.replaceAll(/\D/g, '').slice(0, count);

/** The paths by which the app asks for a train: for its composition, and for each of its carriages. */
async function pathsFor(leg: Leg) {
  const { nrPociagu, kategoriaPociagu, dataWyjazdu, dataPrzyjazdu, stacjaWyjazdu, stacjaPrzyjazdu } = leg;
  const train = `${kategoriaPociagu}/${nrPociagu}`;
  if (leg.grm === 0) {
    const [departure, arrival] = [digits(dataWyjazdu, 12), digits(dataPrzyjazdu, 12)];
    const [from, to] = [epaCode(stacjaWyjazdu), epaCode(stacjaPrzyjazdu)];
    return {
      composition: `grm/sklad/dazir/${train}/${departure}/${from}/${arrival}/${to}`,
      drawing: (carriage: number, { wagonySchemat }: Composition) => {
        const scheme = encodeURIComponent(wagonySchemat?.[carriage] ?? '');
        return `grm/wagon/svg/dazir/${train}/${carriage}/${scheme}/${departure}/${arrival}/${from}/${to}`;
      },
    };
  }
  const { nrOd, nrDo, wyjazdZeStacjiPoczatkowejData } = await askTimetable({
    metoda: 'pobierzNryWewnetrzneStacjiOdDoPociagu',
    wyjazdData: dataWyjazdu.slice(0, 19).replace('T', ' '),
    pociagNr: nrPociagu,
    stacjaOdKod: stacjaWyjazdu,
    stacjaDoKod: stacjaPrzyjazdu,
  });
  const word = nrPociagu === 8100 ? '/dazir' : '';
  const start = digits(wyjazdZeStacjiPoczatkowejData, 12);
  const stops = `${nrOd}/${nrDo}`;
  return {
    composition: `grm/sklad${word}/${train}/${start}/${stops}`,
    drawing: (carriage: number) =>
      `grm/wagon/svg${word}/${train}/${carriage}/${start}/${digits(dataWyjazdu, 8)}/${stops}/4`,
    layout: (carriage: number) => `grm/wagon/json${word}/${train}/${carriage}/${start}`,
    direction: `grm/kierunek${word}/${nrPociagu}/${digits(dataWyjazdu, 8)}/${stacjaWyjazdu}/${stacjaPrzyjazdu}`,
  };
}

/** The numbers of the places in a drawing, and of those that can be had. */
async function placesIn(drawing: string) {
  const response = await ask(drawing);
  expect(response.status, drawing).toBe(200);
  const places = [...(await response.text()).matchAll(/class="place" id="\d+-img-(\d+)-." status="(\d)"/g)];
  const numbersOf = (found: typeof places) => found.map(([, number]) => Number(number));
  return { all: numbersOf(places), free: numbersOf(places.filter(([, , status]) => status === '1')) };
}

async function seatsOn({ kategoriaPociagu, nrPociagu, ...leg }: Leg) {
  const times = [leg.dataWyjazdu, leg.dataPrzyjazdu].map((time) => time.slice(0, 19));
  const way = [leg.stacjaWyjazdu, leg.stacjaPrzyjazdu].map(epaCode);
  const path = ['availability/frequency', kategoriaPociagu, nrPociagu, ...times, ...way].join('/');
  const { CLASS1, CLASS2 } = await (await ask(path)).json();
  const sum = (field: string) => CLASS1[0][field] + CLASS2[0][field];
  return { all: sum('noOfAllSpots'), free: sum('noOfAvailableSpots') + sum('noOfBlockedSpots') };
}

const trains = {
  VT250: [centralna, krakow, 1002],
  VT161: [centralna, krakow, 2404],
  'with a carriage out of use': [centralna, krakow, 3404],
  'that turns on the way': [krakow, zakopane, 3206],
  VT84: [poznan, zielonaGora, 4202],
  'with a word of its own in its paths': [wroclaw, legnica, 8100],
  'by night': [gdynia, krakow, 5000],
};

test.each(Object.entries(trains))(
  'the seat map of a train %s has the seats that are told elsewhere',
  async (_, way) => {
    const leg = await findLeg(way);
    const paths = await pathsFor(leg);
    const composition: Composition = await (await ask(paths.composition)).json();
    const { wagony, klasa0, wagonyNiedostepne = [] } = composition;
    const [seats, free] = [new Set<string>(), new Set<string>()];
    for (const carriage of wagony) {
      const places = await placesIn(paths.drawing(carriage, composition));
      if (wagonyNiedostepne.includes(carriage)) expect(places.free).toEqual([]);
      else if (!klasa0.includes(carriage)) {
        for (const number of places.all) seats.add(`${carriage}/${number}`);
        for (const number of places.free) free.add(`${carriage}/${number}`);
      }
    }
    const told = await seatsOn(leg);
    expect(seats.size).toBe(told.all);
    expect(free.size).toBeLessThanOrEqual(told.free);
    // Those that somebody is just buying.
    expect(free.size).toBeGreaterThanOrEqual(told.free - 2 * wagony.length);
  },
);
const byFirst = 'grm/wagon/svg/VXB/2404/2/202701150650/20270115/2/6/4';
const bySecond = 'grm/wagon/svg/dazir/VXA/1002/5/1200%2C2/202701150817/202701151036/5150242/5150040';

test.each([
  ['another category', bySecond.replace('VXA', 'VXB')],
  ['a carriage that the train doesn’t have', bySecond.replace('/5/', '/8/')],
  ['the scheme of another carriage', bySecond.replace('1200', '1290')],
  ['another arrival', bySecond.replace('1036', '1037')],
  ['the way back', bySecond.replace('5150242/5150040', '5150040/5150242')],
  ['an impossible day', bySecond.replaceAll('20270115', '20270230')],
  ['another start', byFirst.replace('0650', '0657')],
  ['another day', byFirst.replace('/20270115/', '/20270116/')],
  ['a stop that the train doesn’t have', byFirst.replace('/6/4', '/99/4')],
  ['stops in the wrong order', byFirst.replace('/2/6/4', '/6/2/4')],
  ['a train of the other service', 'grm/sklad/VXA/1002/202701150810/2/6'],
  ['a word that belongs to another train', 'grm/sklad/dazir/VXB/2404/202701150650/2/6'],
  ['the train 8100 without its word', 'grm/sklad/VXD/8100/202701150525/1/5'],
  ['a train without a seat map', 'grm/kierunek/7540/20270115/85/159'],
])('a path with %s is refused', async (_, path) => {
  expect([400, 404]).toContain((await ask(path)).status);
});

test.each([
  ['VT250', { kierunekJazdy: 1, zmieniaKierunek: false, klasaDomyslnyWagon: { 1: 2, 2: 5 } }],
  ['with a carriage out of use', { wagony: expect.arrayContaining([17]), wagonyNiedostepne: [17] }],
  ['that turns on the way', { pojazdTyp: '', zmieniaKierunek: true }],
  ['by night', { klasa0: [1, 2, 3, 4, 5, 6], wagony: Array.from({ length: 12 }, (_, index) => index + 1) }],
] as const)('the train %s says so', async (name, told) => {
  const { composition } = await pathsFor(await findLeg(trains[name]));
  expect(await (await ask(composition)).json()).toMatchObject(told);
});

test.each([byFirst, bySecond])('%s is answered', async (path) => {
  expect((await placesIn(path)).free).not.toEqual([]);
});

test('the first service tells where a train drives, and where the places are in its drawings', async () => {
  const { direction = '', layout, drawing } = await pathsFor(await findLeg(trains.VT84));
  expect(await (await ask(direction)).json()).toEqual({ kierunek: 'LeftAndChange' });
  const { layoutNT } = await (await ask(layout?.(3) ?? '')).json();
  const numbers = layoutNT.items.place.map(({ nb }: { nb: string }) => Number(nb));
  expect(numbers).toEqual((await placesIn(drawing(3, {} as Composition))).all);
});

test('places go while a train fills, and none comes back but what somebody was about to buy', async () => {
  const taken: Set<number>[] = [];
  for (const moment of ['2026-12-20T12:00:00Z', '2027-01-12T12:00:00Z', '2027-01-15T07:00:00Z']) {
    vi.setSystemTime(moment);
    const { all, free } = await placesIn(bySecond);
    taken.push(new Set(all.filter((number) => !free.includes(number))));
  }
  const [early, later, last] = taken as [Set<number>, Set<number>, Set<number>];
  expect(early.size).toBeLessThan(later.size);
  expect(later.size).toBeLessThan(last.size);
  expect([...early].filter((number) => !later.has(number)).length).toBeLessThanOrEqual(2);
  expect([...later].filter((number) => !last.has(number)).length).toBeLessThanOrEqual(2);
});

test('a place can be taken away from everybody, and given back', async () => {
  const [place = 0] = (await placesIn(bySecond)).free;
  const call = (action: string, number = place) => {
    return gateway.fetch(new Request(`http://localhost/stand-in/places/1002/20270115/5/${number}/${action}`));
  };
  expect(await (await call('take')).json()).toEqual({ isFree: false });
  expect((await placesIn(bySecond)).free).not.toContain(place);
  expect(await (await call('give-back')).json()).toEqual({ isFree: true });
  expect((await placesIn(bySecond)).free).toContain(place);
  expect((await call('take', 999)).status).toBe(404);
});
