import { useEffect } from 'react';
import { formatPrice } from '#core/format-price';
import { onUserChange } from '#core/session/user-change';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import { findLine, hasPrice } from '#records/price-line';
import { placesTypes } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { changeTravel, type Way } from '#travel/basket';
import type { ChangeBasket } from '#travel/basket-store';
import type { TravelPrice } from '#travel/pricing/connection-prices';
import { classText, fareText } from '#travel/texts/class-text';
import { textOfWay } from '#travel/texts/text-of-way';
import type { Travel } from '#travel/travel';
import { offeredPrices } from './offered-prices';

/** What the choice for each way cost when the traveller last saw it, and what was asked for that. */
const seen = new Map<Way, { readonly asked: string; readonly gross: number }>();
onUserChange(() => seen.clear());

/**
 * Brings the choice for a way in line with each new answer: one without a price is given up, and a new price is told. With
 * `namesWay` that begins with the way: news of one that isn't in view would be taken for the other's.
 */
export function useAnsweredChoice(
  way: Way,
  travel: Travel | undefined,
  { price, isCurrent, question }: TravelPrice,
  change: ChangeBasket,
  namesWay = false,
): void {
  const types = useRows(placesTypes);
  useEffect(() => {
    const { priceLine: choice, connection } = travel ?? {};
    if (!travel || !choice || !connection || !isCurrent) return;
    // Why the service refuses a price stands in the place of the classes, and can be put right.
    if (typeof price !== 'object' || price.state === 'refused') return;

    const tell = (text: string) =>
      showNotice({ level: 'warning', text: namesWay ? textOfWay(way, text) : text, givesWay: true });
    const line = findLine(offeredPrices(travel, connection, price, types), choice);
    if (!line || !hasPrice(line)) {
      change((latest) => changeTravel(latest, way, (current) => ({ ...current, priceLine: undefined })));
      const place = [classText(choice), fareText(choice)].filter(Boolean).join(', ');
      tell(t('choiceGone', { place }));
      return;
    }
    const { gross } = line.price;
    const asked = question + JSON.stringify(choice);
    const before = seen.get(way);
    seen.set(way, { asked, gross });
    if (before?.asked !== asked || before.gross === gross) return;
    tell(t('priceChanged', { before: formatPrice(before.gross), now: formatPrice(gross) }));
  }, [way, travel, price, types, isCurrent, question, change, namesWay]);
}
