import { t } from '#core/texts/translations';
import { offerCodesAbroad } from '#records/offers/offer-codes';
import type { RegisteredSale } from '#sale/registration/registered-sale';
import { refundText } from '#travel/texts/class-text';
import { seatNotice } from '#travel/texts/seat-notice';
import type { Travel } from '#travel/travel';

/** What travellers should know before they pay, each once: of their children's seats, from the service, and of a refund. */
export function saleRemarks({ travels }: Pick<RegisteredSale, 'travels'>): readonly string[] {
  const registered = travels.filter((travel) => travel !== undefined);
  const remarks = [
    ...registered.map(({ travel }) => childRemark(travel)),
    ...registered.flatMap(({ ticket }) => ticket.messages),
    ...registered.map(({ priceLine }) => priceLine && refundText(priceLine)),
  ];
  return [...new Set(remarks.flatMap((text) => text || []))];
}

function childRemark({ kind, priceLine, passengers }: Travel): string | undefined {
  if (kind !== 'international' || priceLine?.offer === offerCodesAbroad.saver) return undefined;
  const notice = seatNotice(passengers.filter(({ age }) => age === 'child'));
  return notice && t(notice);
}
