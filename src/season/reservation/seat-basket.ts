import { createStore } from 'zustand';
import { type Basket, newBasket } from '#travel/basket';
import type { BasketStore } from '#travel/basket-store';
import type { ReservationOnlyTravel } from '#travel/travel';

/** A seat has a basket of its own, so that what was begun on the search form stays as it is. */
export function beginSeat(outbound: ReservationOnlyTravel): BasketStore {
  return createStore<Basket>(() => ({
    ...newBasket(outbound.departure),
    journey: { kind: 'oneWay', outbound },
  }));
}
