import { openScreenWhile } from '#core/navigation/own-screen';
import { takeRoad } from '#core/navigation/roads';
import { openDialog } from '#core/navigation/screens';
import { currentWalletUserId } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Dialog } from '#design/feedback/dialog';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { canReturn, heldJourney } from '#tickets/ticket-rules';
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
  const owner = currentWalletUserId();
  await openScreenWhile<never>(
    () => currentWalletUserId() === owner,
    (answer) => <ExchangeIntroScreen purchase={purchase} answer={answer} />,
  );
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
