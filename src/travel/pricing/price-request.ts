import { currentLanguage } from '#core/texts/translations';
import { formatApiDate } from '#core/time/warsaw-time';
import type { Connection, ConnectionLeg } from '#records/connections/connection';
import { joinConnections } from '#records/connections/join-connections';
import { offerCodesAbroad } from '#records/offers/offer-codes';
import {
  carerCodes,
  carerTicketCodes,
  childCarerCodes,
  childSharedPlaceCodes,
  type TicketType,
  ticketTypeCodes,
} from '#records/sale-codes';
import type {
  PriceCheckPassenger,
  PriceCheckRequest,
  PriceCheckSection,
} from '#records/sale-requests/search-requests';
import { isKnown, type StationCode } from '#records/stations/station-code';
import type { InternationalPassenger, Passenger } from '#travel/party/passenger';
import type { InternationalTravel, Travel } from '#travel/travel';

/** As what kind of ticket a travel is priced and sold. */
export const ticketTypes: Readonly<Record<Travel['kind'], TicketType>> = {
  domestic: 'regular',
  international: 'regular',
  season: 'season',
  reservationOnly: 'reservation',
};

/** Asks what the travellers pay for the connection. An optional price is one that the service may leave out. */
export function priceCheckRequest(
  travel: Travel,
  connection: Connection,
  { optional = false } = {},
): PriceCheckRequest {
  return {
    metoda: 'sprawdzCene',
    jezyk: currentLanguage().toUpperCase(),
    odcinki: connection.legs.map(section),
    podrozni:
      travel.kind === 'international'
        ? travel.passengers.map(internationalPassenger)
        : travel.passengers.map((person) => ({ ...passenger(person), ...seasonTicketOf(travel) })),
    ofertaKod:
      travel.kind === 'reservationOnly' || travel.kind === 'international' ? 0 : (travel.offer?.code ?? 0),
    biletTyp: ticketTypeCodes[ticketTypes[travel.kind]],
    powrot: false,
    opcjonalnie: optional,
  };
}

/** Asks what the way back abroad costs together with the way there. */
export function bothWaysPriceRequest(
  travel: InternationalTravel,
  [outbound, wayBack]: readonly [outbound: Connection, wayBack: Connection],
  options?: { optional?: boolean },
): PriceCheckRequest {
  const joined = joinConnections(outbound, wayBack);
  return {
    ...priceCheckRequest(travel, joined, options),
    ofertaKod: offerCodesAbroad.bothWays,
    powrot: true,
  };
}

function section(leg: ConnectionLeg): PriceCheckSection {
  return {
    wyjazdData: formatApiDate(leg.departure),
    stacjaOdKod: numberOf(leg.fromStation),
    stacjaDoKod: numberOf(leg.toStation),
    pociagNr: leg.trainNumber > 0 ? leg.trainNumber : undefined,
    kilometry: leg.distanceKm,
  };
}

function numberOf(code: StationCode): number | null {
  return isKnown(code) ? code.value : null;
}

function passenger({ discount }: Passenger): PriceCheckPassenger {
  return {
    kodZakupowyZnizki: discount?.code ?? 0,
    podrozZOpiekunem: 0,
    typOpiekuna: 0,
    typBiletuOpiekuna: 0,
    wspolneMiejsce: 0,
  };
}

function seasonTicketOf(travel: Travel): Partial<PriceCheckPassenger> {
  if (travel.kind !== 'reservationOnly') return {};
  const { ticketSeries, ticketNo } = travel.seasonTicket;
  return { biletPodstawowySeria: ticketSeries, biletPodstawowyNr: String(ticketNo) };
}

/** Abroad the price depends on the age, and not on a discount. */
function internationalPassenger(person: InternationalPassenger): PriceCheckPassenger {
  const hasOtherCarer = person.carer === 'other';
  return {
    kodZakupowyZnizki: 0,
    imie: person.firstName || undefined,
    nazwisko: person.lastName || undefined,
    dataUrodzenia: person.birthDate?.toString(),
    podrozZOpiekunem: childCarerCodes[person.childCarer],
    typOpiekuna: carerCodes[person.carer],
    typBiletuOpiekuna: carerTicketCodes[person.carerTicketType],
    biletSeriaOpiekun: hasOtherCarer ? person.carerTicketSeries : undefined,
    biletNrOpiekun: hasOtherCarer ? String(person.carerTicketNumber) : undefined,
    wspolneMiejsce: childSharedPlaceCodes[person.sharedPlace],
  };
}
