import { classesAtHome } from '#journey/classes/class-choice';
import type { Connection } from '#records/connections/connection';
import type { PriceLine } from '#records/price-line';
import { type ConnectionPrice, linesOf } from '#travel/pricing/connection-prices';
import { faresAbroad } from '#travel/pricing/fares-abroad';
import type { Travel } from '#travel/travel';

/** All that there is to choose from on one way, also what can't be had. */
export function offeredPrices(
  travel: Travel,
  connection: Connection,
  price: ConnectionPrice,
): readonly PriceLine[] {
  const prices = linesOf(price);
  if (travel.kind === 'international') return faresAbroad(prices).flatMap(({ lines }) => lines);
  return classesAtHome(prices, connection, travel.offer?.trainClass);
}
