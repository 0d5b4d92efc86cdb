import { t } from '#core/texts/translations';
import type { RegisteredSale } from '#sale/registration/registered-sale';
import { textAbout } from '#tickets/texts/text-about';
import { canExchange, heldJourney, isOfUse } from '#tickets/ticket-rules';

/** Tells that what was held for the traveller can't be paid any more, and what becomes of money that their bank may have taken. */
export function lapseText(
  { travels: [{ travel }], exchanged }: Pick<RegisteredSale, 'travels' | 'exchanged'>,
  { mayBeCharged = false } = {},
): string {
  const isExchange = exchanged.length > 0;
  // Whoever looks at their phone hours later may have missed that train, too.
  const isOldValid = heldJourney({ tickets: exchanged }).some((old) => isOfUse(old));
  const over = travel.kind === 'season' ? 'seasonPaymentIsOver' : 'holdIsOver';
  return [
    t(isExchange && !canExchange({ tickets: exchanged }) ? 'exchangedTooLate' : over),
    isOldValid && t(textAbout(exchanged, 'oldTicketStaysValid')),
    mayBeCharged && t('errPaymentRefund'),
  ]
    .filter(Boolean)
    .join(' ');
}
