import { joinWords } from '#core/texts/join-words';
import { currentLanguage } from '#core/texts/translations';
import { seasonOfferCodeOf } from '#records/offers/offer-codes';
import type { SeasonOffer } from '#records/offers/season-offer';
import { textFor } from '#records/services/localized-names';
import type { Ticket } from '#records/tickets/ticket';

/**
 * The offer of a ticket. A season ticket names it in the language in which it was bought, but the offers of season tickets are
 * known in all of ours.
 */
export function offerNameOf(ticket: Ticket, seasonOffers: readonly SeasonOffer[]): string {
  const soldBy = ticket.variant === 'season' ? seasonOfferCodeOf(ticket) : undefined;
  const offer = seasonOffers.find(({ code }) => code === soldBy);
  const language = currentLanguage();
  return textFor(offer?.name ?? [], language) || joinWords(ticket.offerName, language);
}
