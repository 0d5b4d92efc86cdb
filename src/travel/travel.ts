import type { VxcDateTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import type { InternationalOffer, Offer } from '#records/offers/offer';
import type { SeasonOffer } from '#records/offers/season-offer';
import type { PriceChoice } from '#records/price-line';
import type { CompartmentGender, TravelSeatType } from '#records/sale-codes';
import type { LocalizedNames } from '#records/services/localized-names';
import type { Station } from '#records/stations/station';
import { isKnown } from '#records/stations/station-code';
import type { Ticket } from '#records/tickets/ticket';
import type { InternationalPassenger, Passenger } from './party/passenger';
import { domesticFilter, type FacilityFilter } from './search/facility-filter';

/** One direction of a journey, from the first station that is typed to the seats that are bought. */
export type Travel = DomesticTravel | InternationalTravel | SeasonTravel | ReservationOnlyTravel;

export type DomesticTravel = TravelOf<'domestic', Offer, Passenger>;
/** One of its stations is abroad. */
export type InternationalTravel = TravelOf<'international', InternationalOffer, InternationalPassenger> & {
  /** What was chosen for a journey at home, in case it becomes one again. */
  readonly offerAtHome?: Offer | undefined;
};
/** What a season ticket is bought for. */
export type SeasonTravel = TravelOf<'season', SeasonOffer, Passenger>;
/** A seat for somebody who holds a season ticket. Its offer is made of that ticket: what it admits, and when. */
export type ReservationOnlyTravel = TravelOf<'reservationOnly', Offer, Passenger> & {
  /** The ticket that the seat is valid with. */
  readonly seasonTicket: HeldSeasonTicket;
};
/** Which season ticket it is, and where it holds. */
export interface HeldSeasonTicket extends Pick<Ticket, 'ticketSeries' | 'ticketNo'> {
  readonly relation: SeasonOffer['relation'];
  /** In kilometres; 0 where any distance will do. */
  readonly longestWay: number;
}

interface TravelOf<Kind extends string, AnOffer, APassenger> {
  readonly kind: Kind;
  /** The name of the profile that it was made from, if any. */
  readonly profileName: string | undefined;
  /** The name on the ticket that it was made from, or that a seat goes with; empty without one. */
  readonly travelerName: string;
  readonly route: TravelRoute;
  readonly departure: VxcDateTime;
  readonly filter: FacilityFilter;
  readonly offer: AnOffer | undefined;
  /** The traveller has switched the group ticket off, so it isn't taken for them again. */
  readonly refusesGroupTicket: boolean;
  /** Adults come before children. */
  readonly passengers: readonly APassenger[];
  readonly connection: Connection | undefined;
  /** The class and kind of place that was chosen for the connection. What it costs the newest answer tells. */
  readonly priceLine: PriceChoice | undefined;
  /**
   * The last such choice for this way alone, also once it is taken back: in its class the seats are still those that were chosen.
   */
  readonly lastPriceLine: PriceChoice | undefined;
  /** For each leg of the connection, how each passenger wants to sit. */
  readonly seatPreferences: readonly (readonly SeatPreference[])[];
  readonly additionalTickets: readonly AdditionalTicket[];
  /** What came along on the train that was chosen before this one, until something is said of this one. */
  readonly formerTickets: readonly AdditionalTicket[];
  /** Whether it takes the place of bought tickets: then as many travel as before, with the same luggage, whatever train is chosen. */
  readonly isExchange: boolean;
}

export interface TravelRoute {
  readonly fromStation: Station | undefined;
  readonly toStation: Station | undefined;
  readonly viaStations: readonly ViaStation[];
  readonly changeMinutes: number;
  /** Whether the time for a change is the least or the most that the traveller wants. */
  readonly changeTimeMode: 'atLeast' | 'notLongerThan';
}

export interface ViaStation {
  readonly station: Station;
  readonly stopMinutes: number;
}

/** How one traveller wants to sit or lie on one train. Its codes are the operator's, and their names stand in its tables. */
export interface SeatPreference {
  readonly seatType: TravelSeatType;
  /** What kind of place it shall be; 0 is any. */
  readonly placeType: number;
  /** Where it shall lie, such as at the window; 0 is anywhere. */
  readonly location: number;
  /** For whom the compartment of a sleeping car shall be. */
  readonly gender: CompartmentGender;
  /** The place that is wanted, or that somebody has to whom it shall be next; 0 where none was named. */
  readonly carriage: number;
  readonly seat: number;
  /** What the seat map says of the place, if it was picked there. */
  readonly description: LocalizedNames | undefined;
}

export const anySeat: SeatPreference = {
  seatType: 'default',
  placeType: 0,
  location: 0,
  gender: 'any',
  carriage: 0,
  seat: 0,
  description: undefined,
};

/** What comes along has a ticket of its own, each bicycle and each dog. */
export type AdditionalTicket = 'dog' | 'guideDog' | 'bike' | 'baggage';

export const emptyRoute: TravelRoute = {
  fromStation: undefined,
  toStation: undefined,
  viaStations: [],
  changeMinutes: 10,
  changeTimeMode: 'atLeast',
};

/** A travel within the country, as the search begins with it. */
export function newTravel(
  departure: VxcDateTime,
  offer: Offer | undefined,
  passengers: readonly Passenger[],
): DomesticTravel {
  return {
    kind: 'domestic',
    profileName: undefined,
    travelerName: '',
    route: emptyRoute,
    departure,
    filter: domesticFilter,
    offer,
    refusesGroupTicket: false,
    passengers,
    connection: undefined,
    priceLine: undefined,
    lastPriceLine: undefined,
    seatPreferences: [],
    additionalTickets: [],
    formerTickets: [],
    isExchange: false,
  };
}

export function hasStations(travel: Travel): boolean {
  const { fromStation, toStation } = travel.route;
  const isComplete = [fromStation, toStation].every((station) => station && isKnown(station.code));
  switch (travel.kind) {
    case 'season':
      return isComplete || travel.offer?.relation === 'anyRoute';
    case 'domestic':
    case 'international':
    case 'reservationOnly':
      return isComplete;
  }
}
