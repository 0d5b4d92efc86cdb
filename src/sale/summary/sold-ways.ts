import { isSameValue } from '#core/same-value';
import type { TicketSeat } from '#records/tickets/ticket-section';
import type { RegisteredSale, RegisteredTravel } from '#sale/registration/registered-sale';
import { type TicketWay, waysOf } from '#tickets/ticket-ways';
import { type Way, ways } from '#travel/basket';
import { ownSeats } from '#travel/seats/party-seats';
import { anySeat, type SeatPreference } from '#travel/travel';

export interface SoldWay {
  readonly way: Way;
  readonly registered: RegisteredTravel;
  /** Its trains. */
  readonly sections: TicketWay;
  /** Whether everybody has the place that was chosen, or one where they wanted to sit. */
  readonly isAsWished: boolean;
}

/** The ways of a sale, each by its own ticket or both by one. */
export function soldWays({ travels }: Pick<RegisteredSale, 'travels'>): readonly SoldWay[] {
  return travels.flatMap((registered, ticket) => {
    if (!registered) return [];
    return waysOf(registered.ticket).map((sections, part) => ({
      way: ways[ticket + part] ?? 'back',
      registered,
      sections,
      isAsWished: sections.every((section) => {
        const train = registered.ticket.sections.indexOf(section);
        return isAsWished(section.seats, ownSeats(registered.travel.seatPreferences[train]));
      }),
    }));
  });
}

/** Where a train has no places to give, that is told by itself. */
function isAsWished(seats: readonly TicketSeat[], wishes: readonly SeatPreference[]): boolean {
  return seats.every(({ seatCode }, place) => {
    const { seatType, carriage, seat, location } = wishes[place] ?? anySeat;
    if (seatType !== 'selected') return location === 0 || location === seatCode;
    return seats.some(({ carriageNo, seatNo }) => carriageNo === carriage && seatNo === seat);
  });
}

/** Whether equal travellers go there and back by the same kind of ticket, with the same luggage. */
export function isSameParty({ travels: [there, back] }: Pick<RegisteredSale, 'travels'>): boolean {
  const partyOf = ({ travel, ticket }: RegisteredTravel) => [
    travel.kind,
    travel.passengers.map(({ age }) => age).toSorted(),
    ticket.travelers
      .map(({ discountCode, railwayCompanyCode }) => `${discountCode}/${railwayCompanyCode}`)
      .toSorted(),
    travel.additionalTickets.toSorted(),
  ];
  return !back || isSameValue(partyOf(there), partyOf(back));
}
