import { isSameValue } from '#core/same-value';
import { isSameDay } from '#core/time/calendar-day';
import { formatHourMinute, isBefore, startOfDay, timeOnDay, type VxcDateTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import type { SaleDiscount } from '#records/offers/sale-discount';
import type { Ticket } from '#records/tickets/ticket';
import { reversed, withRoute } from './change-route';
import { withConnection, withDeparture } from './change-travel';
import { canShareTicket, type Journey, type ReturnJourney } from './journey';
import { needsOnlySeat } from './only-seat';
import { asAnswered, type InternationalPassenger, newPassenger } from './party/passenger';
import { domesticFilter, type FacilityFilter } from './search/facility-filter';
import { arePicked, seatsFor } from './seats/party-seats';
import type { Tariff } from './tariff';
import { newTravel, type Travel, type TravelRoute } from './travel';
import { travelDefaults } from './travel-defaults';
import { leadsAnywhere } from './validation/station-rules';

/** What a traveller is buying, from the first station to the payment. */
export interface Basket {
  readonly journey: Journey;
  /** Whether the same people travel there and back. */
  readonly sharesTicket: boolean;
  /** Whether the trains should offer the same there and back. */
  readonly sharesFilter: boolean;
  /** Whether the traveller has named the day on which they come back, which is otherwise as long after the first as before. */
  readonly keepsDayBack: boolean;
  /** When the traveller wants to come back, while they can't yet: they arrive later, or no tickets are sold for that day. */
  readonly wantedBack: VxcDateTime | undefined;
  /** The way back of somebody who has changed to one way, in case that was a slip. */
  readonly formerBack: Travel | undefined;
  /** The seat that was enough with a season ticket before somebody joined, in case they leave again. */
  readonly formerSeat: { readonly way: Way; readonly travel: Travel } | undefined;
  /** Whether what the trains should offer is unfolded on the form. */
  readonly showsConditions: boolean;
  readonly shownTrains: Readonly<Record<Way, ShownTrains>>;
  /**
   * All tickets of the purchase that this one takes the place of; none in an ordinary basket. Once it is paid, those are given back that
   * haven't been before.
   */
  readonly exchanged: readonly Ticket[];
}

/** Which trains are listed that are otherwise left out. Nothing where the traveller hasn't said. */
export interface ShownTrains {
  /** Those that begin or end at another station in the city. */
  readonly otherStations?: boolean;
  /** Those on which a traveller's discount doesn't hold. */
  readonly allCategories?: boolean;
}

export const ways = ['there', 'back'] as const;
export type Way = (typeof ways)[number];

export function travelOn(journey: Journey, way: Way): Travel | undefined {
  if (way === 'there') return journey.outbound;
  return journey.kind === 'return' ? journey.returnTravel : undefined;
}

/** Begins with one adult who leaves now. */
export function newBasket(departure: VxcDateTime): Basket {
  const outbound = newTravel(departure, undefined, [newPassenger<SaleDiscount>('adult', undefined)]);
  return {
    journey: { kind: 'oneWay', outbound },
    sharesTicket: true,
    sharesFilter: true,
    keepsDayBack: false,
    wantedBack: undefined,
    formerBack: undefined,
    formerSeat: undefined,
    showsConditions: false,
    shownTrains: { there: {}, back: {} },
    exchanged: [],
  };
}

/** Changes one of the ways. The way back follows the way there as far as the traveller wants it. */
export function changeTravel(basket: Basket, way: Way, change: (travel: Travel) => Travel): Basket {
  const { journey } = basket;
  if (journey.kind === 'oneWay') {
    return way === 'back'
      ? basket
      : { ...basket, journey: { ...journey, outbound: change(journey.outbound) } };
  }
  if (way === 'there') {
    const changed = following(basket, journey, change(journey.outbound));
    return { ...basket, wantedBack: undefined, journey: changed };
  }
  const returnTravel = change(journey.returnTravel);
  const isSettled = returnTravel.connection || !returnTravel.departure.equals(journey.returnTravel.departure);
  const wantedBack = isSettled ? undefined : basket.wantedBack;
  return { ...basket, wantedBack, journey: { ...journey, returnTravel } };
}

function following(basket: Basket, before: ReturnJourney, outbound: Travel): ReturnJourney {
  const { sharesTicket, sharesFilter, keepsDayBack, wantedBack } = basket;
  const wanted = withDeparture(before.returnTravel, wantedBack ?? before.returnTravel.departure);
  const ticketed = sharesTicket ? withPartyOf(wanted, outbound) : wanted;
  const filtered = sharesFilter ? withFilterOf(ticketed, outbound) : ticketed;
  const { departure } = filtered.connection ?? filtered;
  const isKept = (keepsDayBack || filtered.connection) && !isBefore(departure, outbound.departure);
  if (isKept) return { kind: 'return', outbound, returnTravel: filtered };
  const { days } = before.outbound.departure.toPlainDate().until(outbound.departure.toPlainDate());
  // A train back that is missed by it is given up, and told, when the change is settled.
  const returnTravel = { ...filtered, departure: filtered.departure.add({ days }) };
  return { kind: 'return', outbound, returnTravel };
}

/** That of somebody who looks after a child abroad, and travels on a booking of their own. */
const noCarerTicket = { carerTicketSeries: '', carerTicketNumber: 0 };

function namelessAbroad(passenger: InternationalPassenger): InternationalPassenger {
  const atHome = passenger.atHome && { ...passenger.atHome, railwayCompany: undefined };
  return { ...asAnswered(passenger), ...noCarerTicket, atHome };
}

/** The same basket for nobody in particular: as many people with the same discounts, but none of the names that they gave. */
export function withoutNames({ journey, formerBack, ...basket }: Basket): Basket {
  const nameless = <Kind extends Travel>(travel: Kind): Kind => ({
    ...travel,
    profileName: undefined,
    travelerName: '',
    passengers: travel.passengers.map((passenger) => ({
      ...('childCarer' in passenger ? namelessAbroad(passenger) : passenger),
      firstName: '',
      lastName: '',
      birthDate: undefined,
      railwayCompany: undefined,
      abroad: passenger.abroad && { ...passenger.abroad, ...noCarerTicket },
    })),
  });
  const outbound = nameless(journey.outbound);
  return {
    ...basket,
    journey:
      journey.kind === 'return'
        ? { ...journey, outbound, returnTravel: nameless(journey.returnTravel) }
        : { ...journey, outbound },
    formerBack: formerBack && nameless(formerBack),
    formerSeat: undefined,
  };
}

/** The same people by the same offer, on a way that keeps all the rest that was chosen for it. */
function withPartyOf(travel: Travel, party: Travel): Travel {
  const seatPreferences = seatsFor(travel, party.passengers);
  // Abroad the offer is that of the chosen price, and each way has its own, with its own rules for the same children.
  if (travel.kind === 'international' && party.kind === 'international') {
    const isSameParty = isSameValue(travel.passengers.map(asAnswered), party.passengers.map(asAnswered));
    if (isSameParty) return travel;
    // Who shares a seat by the rules of this way is settled next. Until then, what was picked for it stays.
    const seats = travel.seatPreferences.map((before, train) =>
      arePicked(before) ? before : (seatPreferences[train] ?? []),
    );
    return { ...travel, passengers: party.passengers, seatPreferences: seats };
  }
  if (travel.kind !== party.kind && !endsSeat(travel, party)) return travel;
  const { profileName, route, departure, filter, connection } = travel;
  const { priceLine, lastPriceLine, additionalTickets, formerTickets, isExchange } = travel;
  return {
    ...party,
    ...{ profileName, route, departure, filter, connection },
    ...{ priceLine, lastPriceLine, additionalTickets, formerTickets, isExchange },
    seatPreferences,
  };
}

/** Whether a way for which a seat was enough needs tickets now: a season ticket is used by whoever travels alone. */
function endsSeat({ kind }: Travel, party: Travel): boolean {
  return kind === 'reservationOnly' && party.kind === 'domestic' && party.passengers.length > 1;
}

function withFilterOf(travel: Travel, { filter }: Travel): Travel {
  if (travel.kind === 'international') return { ...travel, filter: { ...filter, categories: [] } };
  const categories = filter.categories.length > 0 ? filter.categories : domesticFilter.categories;
  return { ...travel, filter: { ...filter, categories } };
}

/** Whether who travels there also comes back, by the same offer. */
export function hasOneParty({ journey, sharesTicket }: Basket): boolean {
  return journey.kind === 'oneWay' || (sharesTicket && canShareTicket(journey));
}

/** On the way back, the train there that one ticket abroad can be for as well: the same people have to be on both. */
export function outboundWith(basket: Basket, way: Way): Connection | undefined {
  return way === 'back' && hasOneParty(basket) ? basket.journey.outbound.connection : undefined;
}

/** Takes the party of a travel, as the traveller has put it together. Where it is one for both ways, both have it. */
export function withParty(basket: Basket, way: Way, party: Travel): Basket {
  const isForBoth = hasOneParty(basket) || (basket.sharesTicket && endsSeat(basket.journey.outbound, party));
  const changed = changeTravel(basket, isForBoth ? 'there' : way, (travel) => withPartyOf(travel, party));
  return withFormerSeat(basket, changed);
}

/** Whoever travels alone again uses their season ticket as before. */
function withFormerSeat(before: Basket, after: Basket): Basket {
  for (const way of ways) {
    const travel = travelOn(before.journey, way);
    const isEnded = travel?.kind === 'reservationOnly' && travelOn(after.journey, way)?.kind === 'domestic';
    if (isEnded) return { ...after, formerSeat: { way, travel } };
  }
  const { formerSeat } = after;
  const ticketed = formerSeat && travelOn(after.journey, formerSeat.way);
  if (!ticketed || !needsOnlySeat(ticketed)) return after;
  return changeTravel({ ...after, formerSeat: undefined }, formerSeat.way, () => formerSeat.travel);
}

export function withSharedTicket(basket: Basket, sharesTicket: boolean): Basket {
  return changeTravel({ ...basket, sharesTicket }, 'there', (travel) => travel);
}

/** Other stations there also turn the way back, and a way back without any isn't wanted any more. */
export function withStations(basket: Basket, way: Way, route: TravelRoute, tariff: Tariff): Basket {
  const lead = (travel: Travel, wanted: TravelRoute) =>
    isSameValue(travel.route, wanted)
      ? travel
      : withRoute(forAnybody(travel, wanted), wanted, travelDefaults(tariff, wanted));
  const { journey } = basket;
  if (way === 'there' && isSameValue(journey.outbound.route, route)) return basket;
  if (journey.kind === 'oneWay') {
    return changeTravel({ ...basket, formerBack: undefined }, 'there', (travel) => lead(travel, route));
  }
  if (way === 'there') {
    const routeBack = turnedRoute(journey, route);
    const turned = changeTravel(basket, 'back', (travel) => lead(travel, routeBack));
    return changeTravel(turned, 'there', (travel) => lead(travel, route));
  }
  const losesStations = !isBlank(journey.returnTravel.route) && isBlank(route);
  return losesStations
    ? { ...withReturn(basket, false), formerBack: undefined }
    : changeTravel(basket, 'back', (travel) => lead(travel, route));
}

/** Where the way back leads when the way there changes. Who comes back from elsewhere still does, unless they go elsewhere now. */
function turnedRoute({ outbound, returnTravel }: ReturnJourney, there: TravelRoute): TravelRoute {
  const [before, now, back] = [reversed(outbound.route), reversed(there), returnTravel.route];
  const endOf = (end: 'fromStation' | 'toStation') =>
    (isSameValue(now[end], before[end]) && back[end]) || now[end];
  const [fromStation, toStation] = [endOf('fromStation'), endOf('toStation')];
  const turned = { ...now, fromStation, toStation, viaStations: back.viaStations };
  return isSameWay(turned, now) || !leadsAnywhere(turned) ? now : turned;
}

function isSameWay(one: TravelRoute, other: TravelRoute): boolean {
  return isSameValue([one.fromStation, one.toStation], [other.fromStation, other.toStation]);
}

/** Whoever goes elsewhere needn't be the one whose ticket a travel was made from. A seat stays with the holder of its season ticket. */
function forAnybody(travel: Travel, wanted: TravelRoute): Travel {
  const isTheirs = travel.kind === 'reservationOnly' || isSameWay(travel.route, wanted);
  return isTheirs ? travel : { ...travel, travelerName: '' };
}

function isBlank({ fromStation, toStation }: TravelRoute): boolean {
  return !fromStation && !toStation;
}

/** Comes back as it was chosen before, or else the same way at any time of the next day; or not at all. */
export function withReturn(basket: Basket, isReturn: boolean): Basket {
  const { journey, formerBack } = basket;
  if (isReturn === (journey.kind === 'return')) return basket;
  const { outbound } = journey;
  if (journey.kind === 'return') {
    return { ...basket, journey: { kind: 'oneWay', outbound }, formerBack: journey.returnTravel };
  }
  if (formerBack && !isBefore(formerBack.departure, outbound.departure)) {
    const again = { kind: 'return', outbound, returnTravel: formerBack } as const;
    return changeTravel({ ...basket, journey: again }, 'there', (travel) => travel);
  }
  const turned = {
    ...outbound,
    profileName: undefined,
    route: reversed(outbound.route),
    additionalTickets: [],
    formerTickets: [],
  };
  const nextDay = startOfDay(outbound.departure.add({ days: 1 }));
  const returnTravel = withDeparture(withConnection(turned, undefined), nextDay);
  const begun = { kind: 'return', outbound, returnTravel } as const;
  return { ...basket, journey: begun, keepsDayBack: false, wantedBack: undefined };
}

/** Leaves at another time. A day back that the traveller names stays, whatever becomes of the way there. */
export function withTravelTime(basket: Basket, way: Way, departure: VxcDateTime): Basket {
  const before = way === 'back' ? travelOn(basket.journey, way)?.departure : undefined;
  if (!before || isSameDay(before, departure)) {
    return changeTravel(basket, way, (travel) => withDeparture(travel, departure));
  }
  // An hour that only the way there has forced doesn't go along to another day.
  const isForced = basket.wantedBack && formatHourMinute(before) === formatHourMinute(departure);
  const wanted = isForced
    ? timeOnDay(departure.toPlainDate(), formatHourMinute(basket.wantedBack))
    : departure;
  return changeTravel({ ...basket, keepsDayBack: true }, way, (travel) => withDeparture(travel, wanted));
}

/** Both days, as the traveller has seen and taken them together. */
export function withDates(
  basket: Basket,
  { there, back }: { there: VxcDateTime; back: VxcDateTime | undefined },
): Basket {
  const named = back ? withTravelTime(basket, 'back', back) : basket;
  const moved = withTravelTime(named, 'there', there);
  return back ? changeTravel(moved, 'back', (travel) => withDeparture(travel, back)) : moved;
}

/** What the traveller wants of the trains, on both ways where that is one wish. */
export function withFilter(basket: Basket, way: Way, filter: FacilityFilter): Basket {
  return changeTravel(basket, way, (travel) => ({ ...travel, filter }));
}

/** The same for one way alone. */
export function withOwnFilter(basket: Basket, way: Way, filter: FacilityFilter): Basket {
  const changed = withFilter({ ...basket, sharesFilter: false }, way, filter);
  return { ...changed, sharesFilter: basket.sharesFilter && hasOneFilter(changed.journey) };
}

function hasOneFilter(journey: Journey): boolean {
  if (journey.kind === 'oneWay') return true;
  const { outbound, returnTravel } = journey;
  return isSameValue(withFilterOf(returnTravel, outbound).filter, returnTravel.filter);
}

export function withSharedFilter(basket: Basket, sharesFilter: boolean): Basket {
  return changeTravel({ ...basket, sharesFilter }, 'there', (travel) => travel);
}

/** Lists more trains of a way, or fewer. */
export function withShownTrains(basket: Basket, way: Way, shown: ShownTrains): Basket {
  const { shownTrains } = basket;
  return { ...basket, shownTrains: { ...shownTrains, [way]: { ...shownTrains[way], ...shown } } };
}
