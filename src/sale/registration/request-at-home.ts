import { currentLanguage } from '#core/texts/translations';
import { formatApiDate } from '#core/time/warsaw-time';
import { offerCodes } from '#records/offers/offer-codes';
import { fullFare } from '#records/offers/sale-discount';
import { railwayCompanyDiscountCodes, saleOperationCodes, ticketTypeCodes } from '#records/sale-codes';
import type {
  AdditionalTicketRequest,
  SalePassenger,
  WygenerujBiletRequest,
} from '#records/sale-requests/registration-requests';
import type { Ticket } from '#records/tickets/ticket';
import { heldJourney } from '#tickets/ticket-rules';
import type { Passenger } from '#travel/party/passenger';
import { ticketTypes } from '#travel/pricing/price-request';
import type { AdditionalTicket, InternationalTravel, Travel } from '#travel/travel';
import { placeWanted } from './places-wanted';

export type TravelAtHome = Exclude<Travel, InternationalTravel>;

/** Has the places of a travel within the country held, in an exchange in the place of tickets that are already paid. */
export function requestAtHome(travel: TravelAtHome, exchanged: readonly Ticket[]): WygenerujBiletRequest {
  const { connection, priceLine, offer, passengers, seatPreferences } = travel;
  if (!connection || !priceLine) throw new Error('A travel without a train or a class can’t be registered');
  // A ticket that was given back can't be exchanged any more.
  const [oldTicket] = heldJourney({ tickets: exchanged });
  const seasonTicket = travel.kind === 'reservationOnly' ? travel.seasonTicket : undefined;
  return {
    metoda: 'wygenerujBilet',
    biletTyp: ticketTypeCodes[ticketTypes[travel.kind]],
    ofertaKod: offer?.code ?? offerCodes.regular,
    liczbaRowerow: countOf(travel, 'bike'),
    biletPodstawowySeria: seasonTicket?.ticketSeries ?? '',
    biletPodstawowyNr: seasonTicket?.ticketNo ?? 0,
    jezyk: currentLanguage().toUpperCase(),
    odcinki: connection.legs.map((leg, place) => ({
      wyjazdData: formatApiDate(leg.departure),
      stacjaOdKod: leg.fromStation.value,
      stacjaDoKod: leg.toStation.value,
      pociagNr: leg.trainNumber,
      klasa: priceLine.travelClass,
      miejsca: (seatPreferences[place] ?? []).map(placeWanted),
      kilometry: leg.distanceKm,
    })),
    podrozni: passengers.map(passenger),
    rodzajOperacji: saleOperationCodes[oldTicket ? 'exchange' : 'sale'],
    wymianaTransakcjaNr: oldTicket?.transactionNo ?? null,
  };
}

function passenger({ discount, railwayCompany }: Passenger): SalePassenger {
  const code = discount?.code ?? fullFare;
  const namesCompany = railwayCompanyDiscountCodes.includes(code);
  return { kodZakupowyZnizki: code, spolkaKolejowaKod: namesCompany ? (railwayCompany?.code ?? 0) : 0 };
}

/** Adds what comes along to a registered ticket. Bicycles are registered with it. */
export function additionalTicketRequest(travel: Travel, transactionNo: number): AdditionalTicketRequest {
  return {
    metoda: 'wygenerujBiletDodatkowy',
    liczbaPsow: countOf(travel, 'dog'),
    liczbaPsowPrzewodnikow: countOf(travel, 'guideDog'),
    liczbaBagazy: countOf(travel, 'baggage'),
    transakcjaNr: transactionNo,
  };
}

export function countOf({ additionalTickets }: Travel, kind: AdditionalTicket): number {
  return additionalTickets.filter((ticket) => ticket === kind).length;
}
