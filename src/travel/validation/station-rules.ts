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
    case 'stationPair':
      return domesticIssues(travel.route);
    case 'international':
      return internationalIssues(travel.route);
  }
}

/** Until both stations are chosen, only the first that is missing is worth a word. */
function chosenStationIssues(route: TravelRoute): readonly Issue[] {
  if (!isChosen(route.fromStation)) return issueIf(true, 'station', 'validationStationFrom');
  if (!isChosen(route.toStation)) return issueIf(true, 'station', 'validationStationTo');
  return domesticIssues(route);
}

/** A station that isn't chosen stands for any. */
function domesticIssues({ fromStation: from, toStation: to, viaStations }: TravelRoute): readonly Issue[] {
  const isSame = isChosen(from) && isChosen(to) && isSameStation(from.code, to.code);
  return [
    ...issueIf(isSame, 'station', 'validationStationFromToEqual'),
    ...issueIf(isChosen(from) && isForeignStation(from), 'station', 'validationStationFromPolish'),
    ...issueIf(isChosen(to) && isForeignStation(to), 'station', 'validationStationToPolish'),
    ...viaIssues(viaStations),
  ];
}

function internationalIssues({ fromStation, toStation, viaStations }: TravelRoute): readonly Issue[] {
  const ends = [fromStation, toStation].filter(isChosen);
  return [
    ...issueIf(ends.every(isForeignStation), 'station', 'validationStationPolish'),
    ...issueIf(!ends.some(isForeignStation), 'station', 'validationStationForeign'),
    ...viaIssues(viaStations),
  ];
}

function viaIssues(viaStations: TravelRoute['viaStations']): readonly Issue[] {
  const leavesCountry = viaStations.some(({ station }) => isForeignStation(station));
  return issueIf(leavesCountry, 'station', 'validationTransferStationPolish');
}

function isChosen(station: Station | undefined): station is Station {
  return station !== undefined && isKnown(station.code);
}
