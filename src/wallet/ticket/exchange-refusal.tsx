/*
 * Shows an error box with the reason why an old purchase wasn't taken back, the number of the
 * hotline and a link to give the tickets back. The reason comes from a hook, so the box follows
 * what that hook reports for this purchase.
 */
import { takeRoad } from '#core/navigation/roads';
import { hotline } from '#core/operator/hotline';
import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import { tellFailure } from '#design/feedback/tell-failure';
import { IconLink } from '#design/icons/icon-link';
import { isBound, type TicketGroup } from '#records/tickets/ticket-group';
import { useExchangeRefusal } from '#tickets/stored-purchases';
import { textAbout } from '#tickets/texts/text-about';
import { asOwner } from '#wallet/actions/as-owner';

/** Tells of a purchase that wasn't taken back for a new one: both are paid and valid, until the traveller gives it back. */
export function ExchangeRefusal({ purchase }: { purchase: TicketGroup }) {
  const reason = useExchangeRefusal(purchase);
  // Only undefined means that there was no refusal; an empty reason would still show the box. A
  // bound purchase gets none.
  if (reason === undefined || isBound(purchase)) return null;
  // The return starts inside asOwner with all tickets of the purchase, and a failure of either
  // step is told to the user.
  const giveBack = () =>
    asOwner(purchase, () => takeRoad('giveBack', purchase, purchase.tickets)).catch(tellFailure);
  const { tickets } = purchase;
  return (
    <MessageBox
      level="error"
      title={t(textAbout(tickets, 'ticketNotExchanged'))}
      text={t(textAbout(tickets, 'ticketNotExchangedWhy'), { reason })}
    >
      <p>{t(textAbout(tickets, 'ticketNotExchangedHelp'), { phone: hotline() })}</p>
      <IconLink icon="right" isIconLast onPress={giveBack}>
        {t(textAbout(tickets, 'returnTicketBtn'))}
      </IconLink>
    </MessageBox>
  );
}
