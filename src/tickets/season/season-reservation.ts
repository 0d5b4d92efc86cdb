import { environment } from '#core/environment';
import { isBefore, isWithin, now, type VxcDateTime } from '#core/time/warsaw-time';
import type { Connection, ConnectionLeg } from '#records/connections/connection';
import { isReplacementBus } from '#records/connections/replacement-bus';
import type { Offer } from '#records/offers/offer';
import { cardOfferCode } from '#records/offers/offer-codes';
import {
  plainDiscountCode,
  purchaseDiscountCode,
  reservationOnlyDiscount,
} from '#records/offers/sale-discount';
import type { SeasonOffer } from '#records/offers/season-offer';
import { plainWords } from '#records/stations/fold-text';
import { isSameStation, type StationCode } from '#records/stations/station-code';
import { isGivenBack, type Ticket } from '#records/tickets/ticket';
import { needsOnlySeat } from '#travel/only-seat';
import type { PartyTerms } from '#travel/party/known-party';
import { type AnyPassenger, newPassenger, type Passenger } from '#travel/party/passenger';
import {
  type HeldSeasonTicket,
  newTravel,
  type ReservationOnlyTravel,
  type Travel,
  type TravelRoute,
} from '#travel/travel';
import { isWithinPeriods } from '#travel/validation/within-periods';

/** A season ticket that lies in the wallet, with its offer. */
export interface SeasonTicket {
  readonly ticket: Ticket;
  readonly offer: SeasonOffer;
}

/** Whether seats can be bought with it now: it is valid, or will be within the time for which seats are sold. */
export function canReserveWith(ticket: Ticket, at = now()): boolean {
  const { validFrom, validTo } = ticket;
  if (isGivenBack(ticket) || !validFrom || !validTo) return false;
  return !isBefore(validTo, at) && !isBefore(at.add({ days: environment.salePeriodDays }), validFrom);
}

/** The classes of seats that go with a season ticket: its own and those below. */
function reservationClassesFor({ ticket, offer }: SeasonTicket): readonly number[] {
  const [{ carriageClass = 0 } = {}] = ticket.sections;
  const own = carriageClass < 1 ? 2 : carriageClass;
  return own === 3 ? offer.trainClass : offer.trainClass.filter((one) => one >= own);
}

/** What a season ticket admits, as the offer of the seats that are bought with it. */
function reservationOffer(season: SeasonTicket, at: VxcDateTime): Offer {
  const { ticket, offer } = season;
  const { validFrom = at, validTo = at.add({ days: environment.salePeriodDays }) } = ticket;
  return {
    code: offer.code,
    name: offer.name,
    type: offer.type,
    presaleDates: [],
    saleDates: [{ from: validFrom, to: validTo }],
    trainClass: reservationClassesFor(season),
    trainsCategories: offer.trainsCategories,
    discounts: offer.discounts,
    shortDescription: offer.shortDescription,
    longDescription: offer.longDescription,
    updatedOn: offer.updatedOn,
  };
}

function heldSeasonTicket({ ticket, offer }: SeasonTicket): HeldSeasonTicket {
  const { ticketSeries, ticketNo, sections } = ticket;
  const longestWay =
    offer.code === cardOfferCode ? 0 : sections.reduce((sum, { sectionLength }) => sum + sectionLength, 0);
  return { ticketSeries, ticketNo, relation: offer.relation, longestWay };
}

/** A seat on a way that the season ticket holds for, for whoever has that ticket. */
export function seatTravel(
  season: SeasonTicket,
  route: TravelRoute,
  departure: VxcDateTime,
  terms: PartyTerms,
): ReservationOnlyTravel {
  const atHome = newTravel(departure, reservationOffer(season, terms.now), [holderOf(season.ticket, terms)]);
  const { travelerName } = season.ticket;
  return { ...atHome, kind: 'reservationOnly', travelerName, route, seasonTicket: heldSeasonTicket(season) };
}

function holderOf({ travelers: [traveler], travelerName }: Ticket, terms: PartyTerms): Passenger {
  const boughtAs = traveler && purchaseDiscountCode(traveler.discountCode);
  const discount = terms.tariff.discounts.find(({ code }) => code === boughtAs);
  const [firstName = '', ...others] = travelerName.split(' ');
  return {
    ...newPassenger('adult', discount ?? reservationOnlyDiscount),
    railwayCompany: terms.railwayCompanies.find(({ code }) => code === traveler?.railwayCompanyCode),
    firstName,
    lastName: others.join(' '),
  };
}

/** What the distances of timetable and tariff may differ by, in kilometres. */
const tolerance = 10;

/** On which trains, how far and until when a season ticket is valid. */
export type SeasonLimits = Pick<ReservationOnlyTravel, 'offer' | 'seasonTicket'>;

/** Why a season ticket isn't valid on a connection: how far that leads, when its trains leave, or the categories of some of them. */
export type SeasonObstacle = 'distance' | 'time' | readonly string[];

/** Why nobody can travel by a connection with the season ticket, if there is a reason. */
export function whyNotOn(
  { offer, seasonTicket }: SeasonLimits,
  { legs }: Connection,
): SeasonObstacle | undefined {
  const distance = legs.reduce((sum, { distanceKm }) => sum + distanceKm, 0);
  const { longestWay } = seasonTicket;
  if (longestWay > 0 && distance > longestWay + tolerance) return 'distance';
  if (!legs.every(({ departure }) => isWithinPeriods(departure, offer?.saleDates ?? []))) return 'time';
  // A bus in place of a train is as good as that.
  const refused = legs.filter((leg) => !isReplacementBus(leg) && !admits(offer, leg));
  return refused.length > 0 ? refused.map(({ category }) => category) : undefined;
}

function admits(offer: Offer | undefined, { category }: ConnectionLeg): boolean {
  const admitted = offer?.trainsCategories.map((one) => one.toUpperCase()) ?? [];
  return admitted.length === 0 || admitted.includes(category.toUpperCase());
}

/** The season tickets with which somebody who has chosen a train needs nothing but a seat, first that by which it costs nothing. */
export function seasonTicketsFor(
  travel: Travel,
  held: readonly SeasonTicket[],
  terms: PartyTerms,
): readonly SeasonTicket[] {
  const { connection, route, passengers } = travel;
  const [passenger] = passengers;
  if (!connection || !passenger || !needsOnlySeat(travel)) return [];
  const fitting = held.filter((season) => {
    return (
      canReserveWith(season.ticket, terms.now) &&
      mayBeHolder(travel, season.ticket) &&
      holdsBetween(season, connection) &&
      admitsDiscount(season.offer, passenger) &&
      !whyNotOn(seatTravel(season, route, connection.departure, terms), connection)
    );
  });
  const numbersOf = ({ ticket: { ticketSeries, ticketNo } }: SeasonTicket) => `${ticketSeries}${ticketNo}`;
  const isCard = ({ offer }: SeasonTicket) => offer.code === cardOfferCode;
  return fitting
    .filter((season, place) => fitting.findIndex((other) => numbersOf(other) === numbersOf(season)) === place)
    .toSorted((one, other) => Number(isCard(other)) - Number(isCard(one)));
}

/**
 * On the way back of a ticket it is known whose that was: it may be a friend's. Surnames change, and may come first; of a first name
 * there may be only the initial.
 */
function mayBeHolder({ travelerName }: Travel, { travelerName: holder }: Ticket): boolean {
  const [firstName = ''] = plainWords(travelerName).split(' ');
  const names = plainWords(holder).split(' ');
  return names.some((name) => name.startsWith(firstName) || firstName.startsWith(name));
}

/** Whether the ticket is for this way. Where the traveller gets on and off counts: they may have searched for a city. */
function holdsBetween({ ticket, offer }: SeasonTicket, { legs }: Connection): boolean {
  const [from, to] = [legs.at(0)?.fromStation, legs.at(-1)?.toStation];
  const [first, last] = [ticket.sections.at(0)?.stationFromCode, ticket.sections.at(-1)?.stationToCode];
  const areEnds = (one?: StationCode, other?: StationCode) =>
    Boolean(from && to && one && other && isSameStation(from, one) && isSameStation(to, other));
  switch (offer.relation) {
    case 'anyRoute':
      return true;
    case 'oneDirection':
      return areEnds(first, last);
    case 'bothDirections':
      return areEnds(first, last) || areEnds(last, first);
    case 'unknown':
      return false;
  }
}

/** Whether a season ticket with which somebody has gone one way is also for the way back, at that time. */
export function holdsOnWayBack({ ticket, offer }: SeasonTicket, departure: VxcDateTime, at = now()): boolean {
  const { validFrom, validTo } = ticket;
  const isForBothWays = offer.relation === 'bothDirections' || offer.relation === 'anyRoute';
  const isValid = validFrom && validTo && isWithin(departure, validFrom, validTo);
  return isForBothWays && Boolean(isValid) && canReserveWith(ticket, at);
}

/** Whoever pays the full fare can use any season ticket of theirs. */
function admitsDiscount({ discounts }: SeasonOffer, { discount }: Pick<AnyPassenger, 'discount'>): boolean {
  const code = plainDiscountCode(discount?.code ?? 1);
  return code === 1 || discounts.length === 0 || discounts.includes(code);
}
