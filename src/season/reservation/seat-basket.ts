import { createStore } from 'zustand';
import { type Basket, newBasket } from '#travel/basket';
import type { BasketStore } from '#travel/basket-store';
import { canShareTicket, type Journey } from '#travel/journey';
import type { ReservationOnlyTravel } from '#travel/travel';

/** A seat has a basket of its own, so that what was begun on the search form stays as it is. */
export function beginSeat(outbound: ReservationOnlyTravel): BasketStore {
  return createStore<Basket>(() => ({
    ...newBasket(outbound.departure),
    journey: { kind: 'oneWay', outbound },
  }));
}

/**
 * The same for trains chosen in another basket. Two season tickets stay apart; whoever joins on a way with an ordinary ticket comes
 * along on the other one as they would have there.
 */
export function beginSeats(journey: Journey, { sharesTicket }: Basket): BasketStore {
  return createStore<Basket>(() => ({
    ...newBasket(journey.outbound.departure),
    sharesTicket: sharesTicket && !canShareTicket(journey),
    sharesFilter: false,
    journey,
  }));
}
