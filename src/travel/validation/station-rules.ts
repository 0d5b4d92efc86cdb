import type { TextKey } from '#core/texts/text-keys';
import { isForeignStation, type Station } from '#records/stations/station';
import { isKnown, isSameStation } from '#records/stations/station-code';
import type { Travel, TravelRoute } from '#travel/travel';
import { type Issue, issueIf } from './issue';

export function stationIssues(travel: Travel): readonly Issue[] {
  switch (travel.kind) {
    case 'domestic':
    case 'reservationOnly':
      return chosenStationIssues(travel.route);
    case 'season':
      return travel.offer?.relation === 'anyRoute' ? [] : chosenStationIssues(travel.route);
    case 'international':
      return internationalIssues(travel.route);
  }
}

/** Until both stations are chosen, only the first that is missing is worth a word. */
function chosenStationIssues(route: TravelRoute): readonly Issue[] {
  const { fromStation: from, toStation: to } = route;
  if (!isChosen(from)) return issueIf(true, 'station', 'validationStationFrom');
  if (!isChosen(to)) return issueIf(true, 'station', 'validationStationTo');
  return [
    ...issueIf(isSameStation(from.code, to.code), 'station', 'validationStationFromToEqual'),
    ...issueIf(isForeignStation(from), 'station', 'validationStationFromPolish'),
    ...issueIf(isForeignStation(to), 'station', 'validationStationToPolish'),
    ...viaIssues(route),
  ];
}

function internationalIssues(route: TravelRoute): readonly Issue[] {
  const ends = endsOf(route);
  return [
    ...issueIf(ends.every(isForeignStation), 'station', 'validationStationPolish'),
    ...issueIf(!ends.some(isForeignStation), 'station', 'validationStationForeign'),
    ...viaIssues(route),
  ];
}

function viaIssues(route: TravelRoute): readonly Issue[] {
  return [...new Set(viaProblems(route))].flatMap((text) => (text ? issueIf(true, 'station', text) : []));
}

/** What is wrong with each stop on the way, in their order. */
export function viaProblems(route: TravelRoute): readonly (TextKey | undefined)[] {
  const ends = endsOf(route);
  return route.viaStations.map(({ station }, place) => {
    const before = route.viaStations[place - 1]?.station;
    if (isForeignStation(station)) return 'validationTransferStationPolish';
    if (ends.some((end) => isSameByCityCode(end, station))) return 'validationTransferStationIsEnd';
    if (before && isSameByCityCode(before, station)) return 'validationTransferStationTwice';
    return undefined;
  });
}

/** Whether a route can be meant: it leads out of its city, has an end at home, and doesn't pass through either of its ends. */
export function leadsAnywhere(route: TravelRoute): boolean {
  const ends = endsOf(route);
  const [from, to] = ends;
  if (!from || !to) return true;
  const { agglomerationCode } = from;
  const isOneCity = agglomerationCode > 0 && agglomerationCode === to.agglomerationCode;
  const isWithinCity = isOneCity || isSameByCityCode(from, to);
  return !isWithinCity && !ends.every(isForeignStation) && !viaProblems(route).some(Boolean);
}

function endsOf({ fromStation, toStation }: TravelRoute): readonly Station[] {
  return [fromStation, toStation].filter(isChosen);
}

/** Whether they are one station, or a city and a station that names it. */
function isSameByCityCode(one: Station, other: Station): boolean {
  return isSameStation(one.code, other.code) || isStationOf(one, other) || isStationOf(other, one);
}

function isStationOf(city: Station, { agglomerationCode }: Station): boolean {
  return city.type === 'metastation' && city.code.value === agglomerationCode;
}

function isChosen(station: Station | undefined): station is Station {
  return station !== undefined && isKnown(station.code);
}
