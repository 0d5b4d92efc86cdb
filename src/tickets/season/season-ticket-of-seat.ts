import { logException } from '#core/reports/log';
import { session } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { seasonOfferCodeOf } from '#records/offers/offer-codes';
import type { Ticket } from '#records/tickets/ticket';
import { mainTicketsOrReservations } from '#records/tickets/ticket-group';
import { fetchMissingTables } from '#store/fetch-tables';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { findTicketGroup } from '#store/ticket-store';
import { knownRows } from '#store/use-rows';
import { renewPurchase } from '#tickets/update/renew-purchase';
import type { SeasonTicket } from './season-reservation';

/**
 * The season ticket that a seat is valid with, with its offer. Nothing where the traveller no longer has it; where either can't be
 * asked for, it fails in words for them.
 */
export async function seasonTicketOfSeat({
  parentTicketSeries: ticketSeries,
  parentTicketNo: ticketNo,
}: Ticket): Promise<SeasonTicket | undefined> {
  const numbers = { transactionNo: 0, ticketSeries, ticketNo };
  const stored = await findTicketGroup(session().userId, numbers);
  const purchase = stored ?? (await renewPurchase(numbers).catch(tellNotLoaded));
  const ticket = purchase && mainTicketsOrReservations(purchase)[0];
  return ticket && withSeasonOffer(ticket);
}

function tellNotLoaded(reason: unknown): never {
  logException(reason);
  throw t('seasonTicketNotLoaded');
}

/** A season ticket with its offer. It fails in the same way. */
export async function withSeasonOffer(ticket: Ticket): Promise<SeasonTicket> {
  await fetchSeasonOffers();
  const offer = (await knownRows(seasonOffers)).find(({ code }) => code === seasonOfferCodeOf(ticket));
  if (!offer) throw t('seasonOfferNotLoaded');
  return { ticket, offer };
}

/** On a newcomer's device the offers are still on their way. */
export async function fetchSeasonOffers(): Promise<void> {
  await fetchMissingTables([seasonOffers]).catch(() => undefined);
}
