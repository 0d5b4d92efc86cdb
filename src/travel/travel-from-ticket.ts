import { ageInYears } from '#core/time/age';
import { isBefore, now, type VxcDateTime } from '#core/time/warsaw-time';
import { offerCodes } from '#records/offers/offer-codes';
import { familyFare, purchaseDiscountCode } from '#records/offers/sale-discount';
import { isForeignStation } from '#records/stations/station';
import type { Ticket } from '#records/tickets/ticket';
import type { TicketSection } from '#records/tickets/ticket-section';
import type { TicketTraveler } from '#records/tickets/ticket-traveler';
import { isInternational } from '#records/tickets/ticket-variant';
import { placeTypeCodes } from '#records/trains/place';
import { fetchMissingTables } from '#store/fetch-tables';
import { type StationDirectory, stationDirectory } from '#store/station-directory';
import { offers } from '#store/tables/offer-tables';
import { internationalSaleDiscounts, railwayCompanies, saleDiscounts } from '#store/tables/reference-tables';
import { stations } from '#store/tables/station-table';
import { knownRows } from '#store/use-rows';
import { reversed } from './change-route';
import { type KnownTraveller, type PartyTerms, travelOfParty } from './party/known-party';
import { type GroupNotice, isSoldBy } from './party/special-offers';
import { domesticFilter } from './search/facility-filter';
import { knownTariff, type Tariff } from './tariff';
import { emptyRoute, type Travel, type TravelRoute } from './travel';

export interface TicketTerms extends PartyTerms {
  readonly stations: Pick<StationDirectory, 'find'>;
}

/** The terms as the device knows them now: on a newcomer's, some are still on their way. */
export async function knownTicketTerms(): Promise<TicketTerms> {
  return {
    tariff: await knownTariff(),
    stations: await stationDirectory(),
    railwayCompanies: await knownRows(railwayCompanies),
    now: now(),
  };
}

const neededTables = [stations, offers, saleDiscounts, internationalSaleDiscounts];

/** The same for a tap that makes a travel of them. What the device lacks is fetched first, and where that fails, so does this. */
export async function completeTicketTerms(): Promise<TicketTerms> {
  await fetchMissingTables(neededTables);
  return knownTicketTerms();
}

/** The journey that was made, or will be, on these trains of a ticket: to be made again by the same people. */
export function travelFromTicket(
  ticket: Ticket,
  trains: readonly TicketSection[],
  terms: TicketTerms,
): Travel {
  return travelOn(ticket, trains, routeOf(trains, terms), trains[0]?.dateStart ?? terms.now, terms);
}

/** The journey back from where these trains lead. It begins when they have arrived, or now. */
export function wayBackFromTicket(
  ticket: Ticket,
  trains: readonly TicketSection[],
  terms: TicketTerms,
): Travel {
  const arrival = trains.at(-1)?.dateEnd;
  const departure = arrival && isBefore(terms.now, arrival) ? arrival : terms.now;
  return travelOn(ticket, trains, reversed(routeOf(trains, terms)), departure, terms);
}

/** What to tell those who had the ticket of a group and can't have one again: groups have to book early. */
export function lostWithTicket({ offerCode }: Ticket, travel: Travel): readonly GroupNotice[] {
  const isLost = travel.kind === 'domestic' && offerCode === offerCodes.group && !isSoldBy(travel, 'group');
  return isLost ? ['lostQfoOffer'] : [];
}

function travelOn(
  ticket: Ticket,
  trains: readonly TicketSection[],
  route: TravelRoute,
  departure: VxcDateTime,
  terms: TicketTerms,
): Travel {
  const { tariff } = terms;
  const isAbroad = isInternational(ticket);
  const travellers = isAbroad
    ? ticket.travelers.map((traveler) => travellerAbroad(traveler, departure))
    : partyAtHome(ticket, tariff);
  // Abroad the price that is chosen later names the offer.
  const offer = isAbroad ? undefined : tariff.offers.find(({ code }) => code === ticket.offerCode);
  // Who had a wheelchair space can travel on no other train.
  const wheelchair = trains.some(({ seats }) =>
    seats.some(({ typeCode }) => typeCode === placeTypeCodes.wheelchair),
  );
  const filter = { ...domesticFilter, wheelchair };
  const travel = travelOfParty(travellers, route, terms, { departure, offer, filter });
  return { ...travel, travelerName: ticket.travelerName };
}

/**
 * At home the discount tells who is a child. Whoever has one for any age counts as an adult, but not on the ticket of a family: it
 * begins with an adult and ends with a child, and whoever stands between them by such a discount is most likely a pupil.
 */
function partyAtHome({ travelers, offerCode }: Ticket, { discounts }: Tariff): readonly KnownTraveller[] {
  const isFamily = offerCode === offerCodes.family;
  return travelers.map(({ discountCode, railwayCompanyCode }, place) => {
    const boughtAs = purchaseDiscountCode(discountCode);
    const age = discounts.find(({ code }) => code === boughtAs)?.age;
    const isPupil = age === 'any' && boughtAs !== familyFare;
    const isChildOfFamily = place > 0 && (isPupil || place === travelers.length - 1);
    const isChild = age === 'child' || (isFamily && isChildOfFamily);
    return { age: isChild ? 'child' : 'adult', discountCode: boughtAs, railwayCompanyCode };
  });
}

/** Abroad the price can depend on the age until then. */
const fullAge = 26;

/** Abroad the birth date does, and everybody has the discount of their age. */
function travellerAbroad({ birthDate, sharedPlace }: TicketTraveler, departure: VxcDateTime): KnownTraveller {
  const isChild = birthDate !== undefined && ageInYears(birthDate, departure) < fullAge;
  if (!isChild) return { age: 'adult' };
  return { age: 'child', birthDate: birthDate.toPlainDate(), abroad: answersFor(sharedPlace) };
}

/** Only with somebody who looks after them do children share a seat. */
function answersFor(sharedPlace: TicketTraveler['sharedPlace']): KnownTraveller['abroad'] {
  return sharedPlace === 'together'
    ? { sharedPlace, childCarer: 'withCarer', carer: 'isPassenger' }
    : undefined;
}

/** A journey with many changes leads through the place of the first one again, if that is at home: no search takes a stop abroad. */
const manyTrains = 4;

function routeOf(trains: readonly TicketSection[], { stations }: TicketTerms): TravelRoute {
  const [first, last] = [trains[0], trains.at(-1)];
  const fromStation = first && stations.find(first.stationFromCode);
  const toStation = last && stations.find(last.stationToCode);
  if (!fromStation || !toStation) throw new Error('A ticket without its stations');
  const change = trains.length >= manyTrains && stations.find(first.stationToCode);
  return {
    ...emptyRoute,
    fromStation,
    toStation,
    viaStations: change && !isForeignStation(change) ? [{ station: change, stopMinutes: 10 }] : [],
  };
}
