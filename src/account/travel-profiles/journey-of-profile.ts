import type { VxcDateTime } from '#core/time/warsaw-time';
import { fullFare } from '#records/offers/sale-discount';
import { stationCode } from '#records/stations/station-code';
import type { RailwayCompany } from '#records/trains/railway-company';
import type { TravelProfile } from '#records/travel-profile';
import type { StationDirectory } from '#store/station-directory';
import { withConnection, withDeparture, withOffer } from '#travel/change-travel';
import { travelOfParty } from '#travel/party/known-party';
import type { AnyPassenger } from '#travel/party/passenger';
import { isSoldBy } from '#travel/party/special-offers';
import { filterOf, filterWords } from '#travel/search/filter-words';
import type { Tariff } from '#travel/tariff';
import { emptyRoute, type Travel, type TravelRoute } from '#travel/travel';

/** What profiles name by codes alone. */
export interface ProfileTerms {
  readonly tariff: Tariff;
  readonly stations: StationDirectory;
  readonly railwayCompanies: readonly RailwayCompany[];
}

/** The travel that a profile describes, for somebody who leaves now. */
export function travelOf(profile: TravelProfile, terms: ProfileTerms, now: VxcDateTime): Travel {
  const chosen = { profileName: profile.name, filter: filterOf(profile.filters) };
  return travelOfParty(profile.travellers, routeOf(profile, terms), { ...terms, now }, chosen);
}

function routeOf({ stationFrom, stationTo, stop }: TravelProfile, { stations }: ProfileTerms): TravelRoute {
  const station = stop && stations.find(stop.station);
  return {
    ...emptyRoute,
    fromStation: stations.find(stationFrom),
    toStation: stations.find(stationTo),
    viaStations: station ? [{ station, stopMinutes: stop.minutes }] : [],
  };
}

/**
 * The part of a travel that a profile can keep, for somebody who leaves now: of several places on the way the first one, and
 * none of the offers that bring a party together.
 */
export function keptOf(travel: Travel, now: VxcDateTime): Travel {
  const { fromStation, toStation, viaStations } = travel.route;
  const unsold =
    travel.kind === 'domestic'
      ? withOffer(travel, undefined)
      : withConnection({ ...travel, offerAtHome: undefined }, undefined);
  return {
    ...withDeparture(unsold, now),
    route: { ...emptyRoute, fromStation, toStation, viaStations: viaStations.slice(0, 1) },
  };
}

/** The offer that a travel can't keep, and that nobody gets again who doesn't ask for it. */
export function offerNotKept(travel: Travel): 'family' | 'bigFamily' | undefined {
  if (travel.kind !== 'domestic') return undefined;
  return (['family', 'bigFamily'] as const).find((kind) => isSoldBy(travel, kind));
}

const unknownStation = stationCode('ibnr', 0);

/** The profile that describes a travel. */
export function profileOf(travel: Travel, { id, name }: Pick<TravelProfile, 'id' | 'name'>): TravelProfile {
  const { fromStation, toStation, viaStations } = travel.route;
  const [stop] = viaStations;
  const party = travel.passengers.map(atHome);
  const employer = party.find(({ railwayCompany }) => railwayCompany)?.railwayCompany;
  return {
    id,
    name,
    stationFrom: fromStation?.code ?? unknownStation,
    stationTo: toStation?.code ?? unknownStation,
    stop: stop && { station: stop.station.code, minutes: stop.stopMinutes },
    travellers: party.map(({ age, discount, railwayCompany }) => ({
      age,
      discountCode: discount?.code ?? fullFare,
      // The service wants one for everybody where somebody has one.
      railwayCompanyCode: (railwayCompany ?? employer)?.code ?? 0,
    })),
    filters: filterWords(travel.filter),
  };
}

/** Abroad all have the usual discounts. What they had chosen before is kept for them. */
function atHome(passenger: AnyPassenger): Pick<AnyPassenger, 'age' | 'discount' | 'railwayCompany'> {
  const { age, discount, railwayCompany } = passenger;
  const before = 'atHome' in passenger ? passenger.atHome : undefined;
  return {
    age,
    discount: before?.discount ?? discount,
    railwayCompany: before?.railwayCompany ?? railwayCompany,
  };
}
