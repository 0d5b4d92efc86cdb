import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createGateway, type Gateway } from '../app.ts';
import { appRequest } from '../app-request.ts';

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
