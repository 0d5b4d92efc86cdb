import { stationCode } from '../../src/records/stations/station-code';
import { suggestStations } from '../../src/search/stations/station-search';
import { connectInBrowser } from '../../src/store/connection/browser-connection';
import { database, openDatabase } from '../../src/store/connection/database';
import { stationDirectory } from '../../src/store/station-directory';
import { replaceAll } from '../../src/store/table';
import { stations } from '../../src/store/tables/station-table';
import { fillWallet, searchWallet } from './wallet';

const syllables = [
  'Kra',
  'No',
  'wa',
  'Łó',
  'dzi',
  'Gór',
  'sko',
  'Bia',
  'ły',
  'Mie',
  'ście',
  'Pol',
  'na',
  'Zdrój',
];

/** A name of three to five syllables that no other number gives. */
function nameOf(number: number): string {
  let name = '';
  for (let rest = number; rest > 0; rest = Math.floor(rest / syllables.length)) {
    name += syllables[rest % syllables.length];
  }
  return `${name} ${number}`;
}

const many = Array.from({ length: 5_000 }, (_, place) => {
  const number = place + 1;
  const name = nameOf(number);
  return {
    code: stationCode('ibnr', number),
    ibnrCode: stationCode('ibnr', number),
    epaCode: stationCode('epa', 5_200_000 + number),
    evaCode: stationCode('eva', 5_100_000 + number),
    name,
    type: 'station' as const,
    longitude: 21,
    latitude: 52,
    slug: name + name,
    agglomerationCode: 0,
    agglomerationExchange: 0,
    updatedOn: undefined,
  };
});

async function timed(work: () => unknown): Promise<number> {
  const start = performance.now();
  await work();
  return performance.now() - start;
}

const columns = Object.keys(stations.columns);
const insert = `INSERT INTO Stations (${columns}) VALUES (${columns.map(() => '?')})`;

export const measures = {
  open: () => timed(() => openDatabase(() => connectInBrowser(() => undefined))),

  replace: () => timed(() => replaceAll(stations, many)),

  /** The least that storing the same rows can cost. */
  insert: async () => {
    const rows = await database.select(`SELECT ${columns} FROM Stations`);
    const bound = rows.map((row) => columns.map((column) => row[column] ?? null));
    await database.run('DELETE FROM Stations');
    return timed(() => database.transaction((connection) => connection.runForEach(insert, bound)));
  },

  /** What each key costs while somebody types a name. */
  type: async () => {
    const directory = await stationDirectory();
    const name = 'góra kraw';
    const texts = [...name].map((_, place) => name.slice(0, place + 1));
    const times: number[] = [];
    for (const text of texts) {
      times.push(await timed(() => suggestStations(directory, text, { metastations: true, foreign: true })));
    }
    return times;
  },
};

Object.assign(window, { measures, fillWallet, searchWallet });
