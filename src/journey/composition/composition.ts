import { useCurrentMinute } from '#core/time/current-minute';
import type { VxcDateTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import { findLine, type PriceLine } from '#records/price-line';
import { linesOf, type TravelPrice, useTravelPrice } from '#travel/pricing/connection-prices';
import type { Purchase, Way } from '#travel/purchase';
import { type ChangePurchase, type PurchaseStore, usePurchase } from '#travel/purchase-store';
import type { Travel } from '#travel/travel';

/** One way of a journey that is being composed: what each part of the screen shows and changes. */
export interface Composition extends TravelPrice {
  readonly purchase: Purchase;
  readonly way: Way;
  readonly travel: Travel;
  readonly connection: Connection;
  /** What was chosen, with its price of now. */
  readonly line: PriceLine | undefined;
  readonly minute: VxcDateTime;
  readonly change: ChangePurchase;
}

export function useComposition(store: PurchaseStore, way: Way, connection: Connection): Composition {
  const minute = useCurrentMinute();
  const [purchase, change] = usePurchase(store);
  const { journey } = purchase;
  const isBack = way === 'back' && journey.kind === 'return';
  const travel = isBack ? journey.returnTravel : journey.outbound;
  const price = useTravelPrice(travel, connection, isBack ? journey.outbound.connection : undefined);
  const line = travel.priceLine && findLine(linesOf(price.price), travel.priceLine);
  return { ...price, purchase, way, travel, connection, line, minute, change };
}
