import { openOwnScreen } from '#core/navigation/own-screen';
import { takeRoad } from '#core/navigation/roads';
import { Room } from '#core/navigation/rooms';
import { screenOfNow } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { now } from '#core/time/warsaw-time';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { luggageAgain } from '#tickets/luggage-of';
import { journeyLeft } from '#tickets/purchase-facts';
import { holdsOnWayBack } from '#tickets/season/season-reservation';
import { seasonTicketOfSeat } from '#tickets/season/season-ticket-of-seat';
import { isSeat } from '#tickets/ticket-rules';
import { waysOfAll } from '#tickets/ticket-ways';
import { knownTariff } from '#travel/tariff';
import { tellForced } from '#travel/texts/tell-forced';
import type { Travel } from '#travel/travel';
import {
  completeTicketTerms,
  lostWithTicket,
  travelFromTicket,
  wayBackFromTicket,
} from '#travel/travel-from-ticket';

/** Opens the search with the way back of a purchase, for the same people. Where their season ticket holds, they only need a seat. */
export async function buyWayBack(purchase: TicketGroup): Promise<void> {
  const isOpen = screenOfNow();
  const wayBack = await travelOf(purchase, wayBackFromTicket);
  // Their dog and their bicycle want to come home, too.
  const travel = { ...wayBack, formerTickets: luggageAgain(purchase) };
  const [ticket] = journeyLeft(purchase);
  if (ticket && isSeat(ticket)) {
    const season = await withLoadingOverlay(() => seasonTicketOfSeat(ticket));
    if (!isOpen()) return;
    if (season && holdsOnWayBack(season, travel.departure)) {
      const held = { userId: purchase.userId, tickets: [season.ticket] };
      return takeRoad('searchSeat', held, { ...travel.route, viaStations: [] }, travel.departure);
    }
  }
  const terms = { tariff: await knownTariff(), now: now() };
  await takeRoad('openForm', travel, terms, t('wayBackReplacesSearch'));
  if (ticket) tellForced(lostWithTicket(ticket, travel));
}

/** Lets the traveller keep the journey of a purchase among those that they often make. */
export async function keepJourney(purchase: TicketGroup): Promise<void> {
  const travel = await travelOf(purchase, travelFromTicket);
  await openOwnScreen<void>((answer) => <Room name="ProfileEditorScreen" travel={travel} answer={answer} />);
}

/** The travel that one makes of a purchase. A ticket abroad may be for both ways: the way there counts. */
async function travelOf(purchase: TicketGroup, make: typeof travelFromTicket): Promise<Travel> {
  const tickets = journeyLeft(purchase);
  const [ticket] = tickets;
  const [there] = waysOfAll(tickets);
  if (!ticket || !there) throw new Error('A purchase without a journey');
  return make(ticket, there, await withLoadingOverlay(completeTicketTerms));
}
