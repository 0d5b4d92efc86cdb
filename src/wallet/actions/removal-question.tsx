import { closeFrom, openDialog, useNavigation } from '#core/navigation/screens';
import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
import { formatDate, formatHourMinute, now } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { Dialog } from '#design/feedback/dialog';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { MessageBox } from '#design/feedback/message-box';
import { ticketNumberOf } from '#records/tickets/invoice-document';
import type { Ticket } from '#records/tickets/ticket';
import type { TicketGroup } from '#records/tickets/ticket-group';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { useRows } from '#store/use-rows';
import { offerNameOf } from '#tickets/texts/offer-name';
import { useRouteText } from '#tickets/texts/use-route-text';
import { waysOf } from '#tickets/ticket-ways';
import { removeAddedTicket } from './remove-added-ticket';

/** Asks before a ticket of a ticket office is removed. Then its page is left, and the traveller hears when it was done. */
export async function removeIfWanted(ticket: Ticket, purchase: TicketGroup): Promise<void> {
  const page = useNavigation.getState().screens.at(-1);
  if (!(await confirmRemoval(ticket))) return;
  await withLoadingOverlay(() => removeAddedTicket(ticket, purchase));
  if (page) closeFrom(page.id);
  await tellRemoval(ticket);
}

async function confirmRemoval(ticket: Ticket): Promise<boolean> {
  const answered = await openDialog<boolean>((answer) => (
    <Dialog
      title={t('removeAddedTicket')}
      onClose={answer}
      actions={
        <>
          <Button variant="secondary" onPress={() => answer(false)}>
            {t('cancel')}
          </Button>
          <Button onPress={() => answer(true)}>{t('removeAddedTicketOkBtn')}</Button>
        </>
      }
    >
      <TicketInShort ticket={ticket} />
      <MessageBox level="warning" text={t('removeAddedTicketStartViewMessage')} />
    </Dialog>
  ));
  return answered ?? false;
}

async function tellRemoval(ticket: Ticket): Promise<void> {
  const time = now();
  const removedAt = `${formatDate(time)}, ${formatHourMinute(time)}`;
  await openDialog<void>((answer) => (
    <Dialog
      title={t('ticketRemoved')}
      onClose={answer}
      actions={<Button onPress={() => answer()}>{t('close')}</Button>}
    >
      <TicketInShort ticket={ticket} />
      <p>{t('ticketRemovedMessage', { time: removedAt })}</p>
    </Dialog>
  ));
}

/** What it is, where it holds and until when. */
function TicketInShort({ ticket }: { ticket: Ticket }) {
  const route = useRouteText()(waysOf(ticket)[0]);
  const { validFrom, validTo } = ticket;
  return (
    <div>
      <b>{offerNameOf(ticket, useRows(seasonOffers))}</b>
      {route && <p>{route}</p>}
      {validFrom && validTo && <p>{fromTo(formatDate(validFrom), formatDate(validTo))}</p>}
      <p>{ticketNumberOf(ticket)}</p>
    </div>
  );
}
