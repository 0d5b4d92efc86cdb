import { currentLanguage } from '#core/texts/translations';
import { formatApiDate } from '#core/time/warsaw-time';
import type { PriceLine } from '#records/price-line';
import { carerTicketCodes } from '#records/sale-codes';
import type {
  UniversalSalePassenger,
  WygenerujBiletUniwersalnyRequest,
} from '#records/sale-requests/registration-requests';
import { isKnown, type StationCode } from '#records/stations/station-code';
import { type StationDirectory, stationDirectory } from '#store/station-directory';
import type { InternationalPassenger } from '#travel/party/passenger';
import type { InternationalTravel } from '#travel/travel';
import { placeWanted } from './places-wanted';
import { countOf } from './request-at-home';

/** Has the places of a travel abroad held, by the terms of the price that was chosen for it. */
export async function requestAbroad(
  travel: InternationalTravel,
  line: PriceLine | undefined,
): Promise<WygenerujBiletUniwersalnyRequest> {
  const { connection, seatPreferences, passengers } = travel;
  if (!connection || !line) throw new Error('A travel without a train or a price can’t be registered');
  const { offerCodes, placeKind, travelClass } = line;
  const stations = await stationDirectory();
  return {
    metoda: 'wygenerujBiletUniwersalny',
    // Also for both ways: they are sold as one.
    biletTyp: 1,
    odcinki: connection.legs.map((leg, place) => ({
      wyjazdData: formatApiDate(leg.departure),
      stacjaOdKod: evaCodeOf(leg.fromStation, stations),
      stacjaDoKod: evaCodeOf(leg.toStation, stations),
      pociagNr: leg.trainNumber,
      klasa: travelClass,
      miejsca: (seatPreferences[place] ?? []).map((wish) => ({
        ...placeWanted(wish),
        miejsceRodzaj: placeKind,
      })),
    })),
    podrozni: passengers.map(passenger),
    kodyOfert: offerCodes,
    liczbaRowerow: countOf(travel, 'bike'),
    liczbaBagazy: countOf(travel, 'baggage'),
    liczbaPsow: countOf(travel, 'dog'),
    powrot: false,
    jezyk: currentLanguage().toUpperCase(),
  };
}

function evaCodeOf(code: StationCode, stations: StationDirectory): number {
  const station = stations.find(code);
  if (!station || !isKnown(station.evaCode)) throw new Error(`No EVA code for station ${code.value}`);
  return station.evaCode.value;
}

function passenger(person: InternationalPassenger): UniversalSalePassenger {
  return {
    kodZakupowyZnizki: person.discount?.code ?? 0,
    spolkaKolejowaKod: person.railwayCompany?.code ?? 0,
    imie: person.firstName,
    nazwisko: person.lastName,
    dataUrodzenia: person.birthDate?.toString() ?? null,
    podrozZOpiekunem: person.childCarer === 'withCarer',
    typBiletuOpiekuna: carerTicketCodes[person.carerTicketType],
  };
}
