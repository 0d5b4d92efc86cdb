/*
 * Asks a yes-or-no question whose text has a link to one of the operator's pages: rulesAbroad for
 * international travel, priceList for any other.
 */
import { operatorPage } from '#core/operator/operator-page';
import { t } from '#core/texts/translations';
import { confirm } from '#design/feedback/confirm';
import { tellFailure } from '#design/feedback/tell-failure';
import { MarkedText } from '#design/marked-text';
import type { Travel } from '#travel/travel';

/** Asks before the first bicycle, as it decides where everybody sits. */
export function confirmBicycle({ kind }: Pick<Travel, 'kind'>): Promise<boolean> {
  const openRules = async () => {
    // Loaded when the link is followed, so the question doesn't wait for it. A failed import ends
    // in tellFailure, just as a failed page does.
    const { openWebPage } = await import('#design/frame/web-page');
    const address = operatorPage(kind === 'international' ? 'rulesAbroad' : 'priceList');
    await openWebPage({ title: t('regulations'), address });
  };
  return confirm({
    title: t('additionalTicket'),
    text: <MarkedText text={t('confirmSeat24')} onLink={() => openRules().catch(tellFailure)} />,
  });
}
