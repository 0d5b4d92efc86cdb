import { useCurrentMinute } from '#core/time/current-minute';
import type { VxcDateTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import { findLine, isOnOffer, type PriceLine } from '#records/price-line';
import { type Basket, outboundWith, travelOn, type Way } from '#travel/basket';
import { type BasketStore, type ChangeBasket, useBasket } from '#travel/basket-store';
import { hasFareForBothWays } from '#travel/journey';
import {
  type ConnectionPrice,
  linesOf,
  type TravelPrice,
  useTravelPrice,
} from '#travel/pricing/connection-prices';
import type { ChosenLines } from '#travel/pricing/price-so-far';
import type { Travel } from '#travel/travel';
import { useAnsweredChoice } from './prices/answered-choice';

/** One way of a journey that is being composed: what each part of the screen shows and changes. */
export interface Composition extends Omit<TravelPrice, 'question'> {
  readonly basket: Basket;
  readonly way: Way;
  readonly travel: Travel;
  readonly connection: Connection;
  /** What was chosen, with its price of now. */
  readonly line: PriceLine | undefined;
  /** The same for both ways. */
  readonly lines: ChosenLines;
  readonly minute: VxcDateTime;
  readonly change: ChangeBasket;
}

export function useComposition(store: BasketStore, way: Way, connection: Connection): Composition {
  const minute = useCurrentMinute();
  const [basket, change] = useBasket(store);
  const { journey } = basket;
  const travel = travelOn(journey, way) ?? journey.outbound;
  const own = useTravelPrice(travel, connection, outboundWith(basket, way));
  const isOneFare = hasFareForBothWays(journey);
  // Its price is in the answer for the way back only.
  useAnsweredChoice(way, way === 'there' && isOneFare ? undefined : travel, own, change);

  // The other way has a price of its own once it has a class.
  const otherWay: Way = way === 'there' ? 'back' : 'there';
  const other = travelOn(journey, otherWay);
  const counts = other?.connection && other.priceLine && (way === 'there' || !isOneFare);
  const asked = counts ? { way: otherWay, travel: other, connection: other.connection } : undefined;
  const otherPrice = useTravelPrice(
    asked?.travel ?? travel,
    asked?.connection ?? connection,
    outboundWith(basket, asked?.way ?? way),
    asked !== undefined,
  );
  useAnsweredChoice(otherWay, asked?.travel, otherPrice, change, !isOneFare);

  const prices = asked ? [own, otherPrice] : [own];
  const ownLine = chosenLine(travel, own);
  const otherLine = asked && chosenLine(asked.travel, otherPrice);
  const fare = way === 'back' ? ownLine : otherLine;
  const line = isOneFare ? fare : ownLine;
  const lineOn = (on: Way) => (isOneFare ? fare : on === way ? ownLine : otherLine);
  return {
    price: isOneFare && way === 'there' ? withLine(own.price, fare) : own.price,
    isCurrent: prices.every(({ isCurrent }) => isCurrent),
    error: prices.find(({ error }) => error)?.error,
    askAgain: () => Promise.all(prices.map(({ askAgain }) => askAgain())),
    basket,
    way,
    travel,
    connection,
    line,
    lines: { there: lineOn('there'), back: lineOn('back') },
    minute,
    change,
  };
}

/** The fare for both ways stands beside those for the way there alone while it counts. */
function withLine(price: ConnectionPrice, line: PriceLine | undefined): ConnectionPrice {
  if (!line || typeof price !== 'object' || price.state === 'refused') return price;
  return { ...price, lines: [...price.lines, line] };
}

/** A class that is closed for now, such as to a discount, stays the one that was chosen, but can't be bought. */
function chosenLine({ priceLine }: Travel, { price }: TravelPrice): PriceLine | undefined {
  const line = priceLine && findLine(linesOf(price), priceLine);
  return line && isOnOffer(line) ? line : undefined;
}
