import { environment } from '#core/environment';
import { formatApiDate, startOfDay } from '#core/time/warsaw-time';
import type { ConnectionSearchRequest } from '#records/sale-requests/search-requests';
import type { Station } from '#records/stations/station';
import { placeKindCodes, placeTypeCodes } from '#records/trains/place';
import { replacementBus } from '#records/trains/train-categories';
import type { Travel } from '#travel/travel';
import type { Facility, FacilityFilter } from './facility-filter';

const { couchette, bed } = placeKindCodes;
const { quietZone, wheelchair, bicycle } = placeTypeCodes;

/** Asks for all connections of the day. */
export function connectionSearchRequest({ route, departure, filter }: Travel): ConnectionSearchRequest {
  const limit = Math.trunc(route.changeMinutes);
  const viaStations = route.viaStations.map(({ station, stopMinutes }) => ({
    stacjaPrzez: numberOf(station),
    czasNaPrzesiadke: Math.trunc(stopMinutes),
  }));
  return {
    metoda: 'wyszukajPolaczenia',
    dataWyjazdu: formatApiDate(startOfDay(departure)),
    dataPrzyjazdu: '',
    stacjaWyjazdu: numberOf(route.fromStation),
    stacjaPrzyjazdu: numberOf(route.toStation),
    liczbaPolaczen: 0,
    polaczeniaNajszybsze: 0,
    polaczeniaBezposrednie: filter.direct ? 1 : 0,
    czasNaPrzesiadkeMin: route.changeTimeMode === 'atLeast' ? limit : 0,
    czasNaPrzesiadkeMax: (route.changeTimeMode === 'notLongerThan' && limit) || 600,
    liczbaPrzesiadekMax: environment.maxChanges,
    braille: filter.braille ? 1 : 0,
    stacjePrzez: unlessEmpty(viaStations),
    rodzajeMiejsc: chosen(filter, { couchette, bed }),
    typyMiejsc: chosen(filter, { silentZone: quietZone, wheelchair, bike: bicycle }),
    kategoriePociagow: unlessEmpty(categories(filter)),
  };
}

function numberOf(station: Station | undefined): number {
  return station?.code.value ?? 0;
}

function chosen(filter: FacilityFilter, codes: Partial<Record<Facility, number>>) {
  const wanted = Object.entries(codes).filter(([facility]) => filter[facility as Facility]);
  return unlessEmpty(wanted.map(([, code]) => String(code)));
}

/** Replacement buses run for the trains of the two cheaper categories. */
function categories({ categories }: FacilityFilter): readonly string[] {
  const replaceable = categories.includes('VXC') || categories.includes('VXD');
  return replaceable ? [...categories, replacementBus] : categories;
}

function unlessEmpty<Entry>(entries: readonly Entry[]): readonly Entry[] | undefined {
  return entries.length > 0 ? entries : undefined;
}
