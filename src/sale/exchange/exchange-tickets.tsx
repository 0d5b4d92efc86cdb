import { openScreenWhile } from '#core/navigation/own-screen';
import { takeRoad } from '#core/navigation/roads';
import { openDialog, screenOfNow } from '#core/navigation/screens';
import { walletOfNow } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Dialog } from '#design/feedback/dialog';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { canReserveWith, type SeasonTicket } from '#tickets/season/season-reservation';
import { seasonTicketOfSeat } from '#tickets/season/season-ticket-of-seat';
import { canReturn, heldJourney, isSeat } from '#tickets/ticket-rules';
import { waysOfAll } from '#tickets/ticket-ways';
import { ExchangeIntroScreen } from './exchange-intro-screen';

/**
 * Leads from a purchase to the one that takes its place. As any other, its basket outlives a session that ends, and goes on once the
 * traveller has logged in again.
 */
export async function exchangeTickets(purchase: TicketGroup): Promise<void> {
  if (waysOfAll(heldJourney(purchase)).length > 1) {
    if (await offerReturn(purchase)) await takeRoad('giveBack', purchase, purchase.tickets);
    return;
  }
  const isOpen = screenOfNow();
  const isTheirs = walletOfNow();
  const season = await seasonTicketFor(purchase);
  if (!isOpen() || !isTheirs()) return;
  await openScreenWhile<never>(isTheirs, (answer) => (
    <ExchangeIntroScreen purchase={purchase} season={season} answer={answer} />
  ));
}

/** A seat is exchanged for another one that goes with the same season ticket. Nothing where it isn't a mere seat. */
async function seasonTicketFor(purchase: TicketGroup): Promise<SeasonTicket | undefined> {
  const [seat] = heldJourney(purchase);
  if (!seat || !isSeat(seat)) return undefined;
  const season = await withLoadingOverlay(() => seasonTicketOfSeat(seat));
  if (!season) throw t('seasonTicketIsGone');
  if (!canReserveWith(season.ticket)) throw t('seasonTicketIsOver');
  return season;
}

/** An exchange is for one way. Says of a ticket for both what can be done with it, and answers whether the traveller wants that. */
async function offerReturn(purchase: TicketGroup): Promise<boolean> {
  const isReturnable = heldJourney(purchase).every((ticket) => canReturn(ticket));
  const answered = await openDialog<boolean>((answer) => (
    <Dialog
      title={t('exchangeNotPossible')}
      onClose={answer}
      actions={
        <>
          <Button variant="secondary" onPress={() => answer(false)}>
            {t('close')}
          </Button>
          {isReturnable && <Button onPress={() => answer(true)}>{t('returnTicketBtn')}</Button>}
        </>
      }
    >
      <p>
        {t('bothWaysNotExchanged')} {t(isReturnable ? 'butCanBeReturned' : 'norCanBeReturned')}
      </p>
    </Dialog>
  ));
  return answered ?? false;
}
