import { currentLanguage } from '#core/texts/translations';
import type { SeasonOffer } from '#records/offers/season-offer';
import { textFor } from '#records/services/localized-names';
import type { Ticket } from '#records/tickets/ticket';

/**
 * The offer of a ticket. A season ticket names it in the language in which it was bought, but the offers of season tickets are
 * known in all of ours.
 */
export function offerNameOf(
  { variant, offerCode, offerName }: Ticket,
  seasonOffers: readonly SeasonOffer[],
): string {
  const offer = variant === 'season' ? seasonOffers.find(({ code }) => code === offerCode) : undefined;
  return textFor(offer?.name ?? [], currentLanguage()) || offerName;
}
