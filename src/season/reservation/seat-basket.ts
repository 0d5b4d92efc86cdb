import { createStore } from 'zustand';
import { type Basket, newBasket } from '#travel/basket';
import type { BasketStore } from '#travel/basket-store';
import type { Journey } from '#travel/journey';
import type { ReservationOnlyTravel } from '#travel/travel';

/** A seat has a basket of its own, so that what was begun on the search form stays as it is. */
export function beginSeat(outbound: ReservationOnlyTravel): BasketStore {
  return createStore<Basket>(() => ({
    ...newBasket(outbound.departure),
    journey: { kind: 'oneWay', outbound },
  }));
}

/** The same for chosen trains. Each way keeps what it is sold by: one can need an ordinary ticket, or another season ticket. */
export function beginSeats(journey: Journey): BasketStore {
  return createStore<Basket>(() => ({
    ...newBasket(journey.outbound.departure),
    sharesTicket: false,
    sharesFilter: false,
    journey,
  }));
}
