import { isForeignStation } from '#records/stations/station';
import { isSameStation } from '#records/stations/station-code';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { luggageAgain } from '#tickets/luggage-of';
import { type SeasonTicket, seatTravel } from '#tickets/season/season-reservation';
import { heldJourney } from '#tickets/ticket-rules';
import { type Basket, newBasket } from '#travel/basket';
import { withRoute } from '#travel/change-route';
import { withConnection } from '#travel/change-travel';
import type { Travel, TravelRoute } from '#travel/travel';
import type { TravelDefaults } from '#travel/travel-defaults';
import { type TicketTerms, travelFromTicket } from '#travel/travel-from-ticket';

/** What a traveller wants to exchange a journey for: one that leads on to another destination, or the same way once more. */
export type ExchangeAim = 'otherDestination' | 'sameWay';

/**
 * The basket that takes the place of what is left of a purchase: at first the same journey, for the same people and dogs. Of a seat, it
 * is another one that goes with the same season ticket.
 */
export function exchangeBasket(
  old: TicketGroup,
  aim: ExchangeAim,
  terms: TicketTerms,
  season?: SeasonTicket,
): Basket {
  const journey = heldJourney(old);
  const [ticket] = journey;
  if (!ticket) throw new Error('Nothing is left to be exchanged');
  const trains = journey.flatMap(({ sections }) => sections);
  const same = travelFromTicket(ticket, trains, terms);
  const travel = season ? seatTravel(season, same.route, same.departure, terms) : same;
  const route = { ...travel.route, viaStations: [] };
  const outbound: Travel = {
    ...travel,
    route: aim === 'sameWay' ? route : beyondDestination(route),
    additionalTickets: luggageAgain(old),
    isExchange: true,
  };
  return {
    ...newBasket(outbound.departure),
    journey: { kind: 'oneWay', outbound },
    exchanged: old.tickets,
  };
}

/** Whether another seat can lead beyond the old destination: not where the season ticket that it goes with ends there, too. */
export function leadsBeyond(old: TicketGroup, { ticket, offer }: SeasonTicket): boolean {
  const destination = heldJourney(old).at(-1)?.sections.at(-1)?.stationToCode;
  const ends = [ticket.sections.at(0)?.stationFromCode, ticket.sections.at(-1)?.stationToCode];
  const isAtEnd = ends.some((end) => end && destination && isSameStation(end, destination));
  return offer.relation === 'anyRoute' || !isAtEnd;
}

/** Leads on from the old destination, which a through train needn't stop at for long. No search takes a stop abroad. */
function beyondDestination({ toStation, ...route }: TravelRoute): TravelRoute {
  const viaStations =
    toStation && !isForeignStation(toStation) ? [{ station: toStation, stopMinutes: 0 }] : [];
  return { ...route, toStation: undefined, viaStations };
}

/** Leads another way. A journey stays at home or abroad, as the old one was: no ticket is exchanged for one of the other kind. */
export function withOtherRoute(travel: Travel, route: TravelRoute, defaults: TravelDefaults): Travel {
  const changed = withRoute(travel, route, defaults);
  return changed.kind === travel.kind ? changed : withConnection({ ...travel, route }, undefined);
}
