import { ApiError } from '#core/gateway/api-error';
import { openScreenWhile } from '#core/navigation/own-screen';
import { sessionOfNow } from '#core/session/session-store';
import { seasonOfferCodeOf } from '#records/offers/offer-codes';
import type { Ticket } from '#records/tickets/ticket';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { knownRows } from '#store/use-rows';
import { ReturnQuestion } from './return-question';

/**
 * Gives tickets of a purchase back, once the traveller has read what they lose by it and agrees. It fails where their session
 * ends meanwhile: then they don't know yet what has become of the tickets.
 */
export async function giveBack(purchase: TicketGroup, tickets: readonly Ticket[]): Promise<void> {
  const isTheirs = sessionOfNow();
  const offers = await knownRows(seasonOffers);
  const soldBy = tickets[0] && seasonOfferCodeOf(tickets[0]);
  const terms = offers.find(({ code }) => code === soldBy)?.returnTerms ?? [];
  if (isTheirs()) {
    await openScreenWhile<void>(isTheirs, (answer) => (
      <ReturnQuestion purchase={purchase} tickets={tickets} terms={terms} answer={answer} />
    ));
  }
  if (!isTheirs()) throw new ApiError('accessDenied', 'The session ended while tickets were given back');
}
