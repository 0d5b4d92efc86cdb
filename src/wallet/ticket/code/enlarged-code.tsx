import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import type { Ticket } from '#records/tickets/ticket';
import { purchaseKey, purchaseNumbers, type TicketGroup } from '#records/tickets/ticket-group';
import { useStoredPurchase } from '#tickets/stored-purchases';
import { textAbout } from '#tickets/texts/text-about';
import { hasCode } from '#tickets/ticket-rules';
import { useBrightScreen } from '#wallet/ticket/use-bright-screen';
import { CodePicture } from './code-picture';
import styles from './enlarged-code.module.css';
import { TicketNumber } from './ticket-number';

interface Props {
  ticket: Ticket;
  purchase: TicketGroup;
  answer: Answer<never>;
}

/** The code from edge to edge, and nothing besides: the whole screen is the button that closes it. */
export function EnlargedCode({ ticket, purchase, answer }: Props) {
  useBrightScreen(true);
  // While it is shown, the ticket may get another code.
  const { data: stored } = useStoredPurchase(purchaseNumbers(purchase));
  const shown = stored?.tickets.find((other) => purchaseKey(other) === purchaseKey(ticket)) ?? ticket;
  return (
    <button
      // biome-ignore lint/a11y/noAutofocus: there is nothing else on the screen
      autoFocus
      type="button"
      className={styles.code}
      aria-description={t('sHintToHide')}
      onClick={() => answer()}
    >
      <Icon name="x" />
      <div>{hasCode(shown) ? <CodePicture ticket={shown} /> : t(textAbout([shown], 'ticketReturned'))}</div>
      <TicketNumber ticket={shown} />
    </button>
  );
}
