import { onEvent } from '#core/event-bus';
import { foldText, plainWords } from '#records/stations/fold-text';
import { bySlug, type Station } from '#records/stations/station';
import { isKnown, type StationCode } from '#records/stations/station-code';
import { find } from './table';
import { stations } from './tables/station-table';

/** All stations, in memory. */
export interface StationDirectory {
  /** In the order in which the operator lists them. */
  readonly stations: readonly Station[];
  /** Sorted by name, each with the words in which a typed text is searched. */
  readonly byName: readonly { readonly station: Station; readonly words: string }[];
  /** The station that a code of any kind names. */
  readonly find: (code: StationCode) => Station | undefined;
}

type CodeField = 'code' | 'epaCode' | 'evaCode';

/** Where the codes of each kind are looked up. */
const fieldOfKind: Readonly<Record<StationCode['kind'], CodeField>> = {
  ibnr: 'code',
  station: 'code',
  epa: 'epaCode',
  eva: 'evaCode',
};

/** The name in both plain forms. Without umlauts they are the same, and the slug's half is enough. */
function wordsOf({ name, slug }: Station): string {
  const half = slug.slice(slug.length / 2);
  return plainWords(half + half === slug ? half : `${foldText(name)} ${foldText(name, 'reduced')}`);
}

function directoryOf(all: readonly Station[]): StationDirectory {
  // The first of several stations with one code counts, so it is entered last.
  const reversed = all.toReversed();
  const by = (field: CodeField) => new Map(reversed.map((station) => [station[field].value, station]));
  const index = { code: by('code'), epaCode: by('epaCode'), evaCode: by('evaCode') };
  return {
    stations: all,
    byName: all.toSorted(bySlug).map((station) => ({ station, words: wordsOf(station) })),
    find: (code) => (isKnown(code) ? index[fieldOfKind[code.kind]].get(code.value) : undefined),
  };
}

let loading: Promise<StationDirectory> | undefined;

/** Read once for everybody who asks, and anew after a failure or when the operator has changed the stations. */
export function stationDirectory(): Promise<StationDirectory> {
  loading ??= find(stations)
    .then(directoryOf)
    .catch((error) => {
      loading = undefined;
      throw error;
    });
  return loading;
}

/** The number by which trains and their places know the station that a code names. */
export async function epaCodeOf(code: StationCode): Promise<string> {
  const station = (await stationDirectory()).find(code);
  if (!station || !isKnown(station.epaCode)) throw new Error(`No EPA code for station ${code.value}`);
  return String(station.epaCode.value);
}

/** The question for the stations, as `useQuery` takes it. They say themselves when they change. */
export const stationsQuestion = {
  queryKey: [stations.name],
  queryFn: stationDirectory,
  staleTime: Number.POSITIVE_INFINITY,
};

onEvent('TableReplacedEvent', (table) => {
  if (table === stations.name) loading = undefined;
});
