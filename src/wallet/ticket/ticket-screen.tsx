import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Page } from '#design/frame/page';
import type { PurchaseNumbers } from '#records/tickets/ticket-group';

interface Props {
  purchase: PurchaseNumbers;
  /** Whether a reservation also shows the season ticket that it is for. */
  showsParent?: boolean;
  answer: Answer<never>;
}

/** A purchase with all its tickets. */
export function TicketScreen({ answer }: Props) {
  return (
    <Page title={t('ticket')} onBack={() => answer()}>
      {null}
    </Page>
  );
}
