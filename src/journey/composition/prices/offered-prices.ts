import { t } from '#core/texts/translations';
import { classesAtHome } from '#journey/classes/class-choice';
import type { Connection } from '#records/connections/connection';
import { closedFor, isOnOffer, type PriceLine } from '#records/price-line';
import type { PlacesType } from '#records/trains/place';
import { refusedLuggage } from '#travel/composition/additional-tickets';
import { type ConnectionPrice, linesOf } from '#travel/pricing/connection-prices';
import { type Fare, faresAbroad } from '#travel/pricing/fares-abroad';
import type { Travel } from '#travel/travel';

/** All that there is to choose from on one way, also what can't be had. */
export function offeredPrices(
  travel: Travel,
  connection: Connection,
  price: ConnectionPrice,
  types: readonly PlacesType[],
): readonly PriceLine[] {
  if (travel.kind === 'international')
    return offeredFares(travel, price, types).flatMap(({ lines }) => lines);
  return classesAtHome(openLines(travel, price, types), connection, travel.offer?.trainClass);
}

/** The same abroad, by fare. */
export function offeredFares(
  travel: Travel,
  price: ConnectionPrice,
  types: readonly PlacesType[],
): readonly Fare[] {
  return faresAbroad(openLines(travel, price, types));
}

const refusals = { bike: 'noBicycles', dog: 'noDogs' } as const;

/** What comes along in an exchange closes the places where it may not. */
function openLines(
  travel: Travel,
  price: ConnectionPrice,
  types: readonly PlacesType[],
): readonly PriceLine[] {
  return linesOf(price).map((line) => {
    const refused = isOnOffer(line) && refusedLuggage(travel, line, types);
    return refused ? closedFor(t(refusals[refused]), line) : line;
  });
}
