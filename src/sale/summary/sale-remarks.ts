import { t } from '#core/texts/translations';
import { offerCodesAbroad } from '#records/offers/offer-codes';
import type { RegisteredSale } from '#sale/registration/registered-sale';
import { refundText } from '#travel/texts/class-text';
import { seatNotice } from '#travel/texts/seat-notice';
import { textOfWay } from '#travel/texts/text-of-way';
import type { Travel } from '#travel/travel';

/**
 * What travellers should know before they pay: of their children's seats, from the service, and of a refund. What holds for each ticket is
 * told once, and all else with its way: one ticket may be refunded, and the other not.
 */
export function saleRemarks({ travels }: Pick<RegisteredSale, 'travels'>): readonly string[] {
  const registered = travels.filter((travel) => travel !== undefined);
  const remarks = registered.map(({ travel, ticket, priceLine }) =>
    [childRemark(travel), ...ticket.messages, priceLine && refundText(priceLine)].flatMap(
      (text) => text || [],
    ),
  );
  const told = remarks.flatMap((texts, place) => {
    const way = place === 0 ? 'there' : 'back';
    return texts.map((text) =>
      remarks.every((others) => others.includes(text)) ? text : textOfWay(way, text),
    );
  });
  return [...new Set(told)];
}

function childRemark({ kind, priceLine, passengers }: Travel): string | undefined {
  if (kind !== 'international' || priceLine?.offer === offerCodesAbroad.saver) return undefined;
  const notice = seatNotice(passengers.filter(({ age }) => age === 'child'));
  return notice && t(notice);
}
