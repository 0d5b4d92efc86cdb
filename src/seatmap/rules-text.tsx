import { operatorPage } from '#core/operator/operator-page';
import { t } from '#core/texts/translations';
import { tellFailure } from '#design/feedback/tell-failure';
import { MarkedText } from '#design/marked-text';
import type { Travel } from '#travel/travel';

interface Props {
  text: string;
  /** Abroad there are other rules. */
  travelKind: Travel['kind'];
}

/** What a kind of place asks of the traveller. The link in it opens the operator's rules. */
export function RulesText({ text, travelKind }: Props) {
  const openRules = async () => {
    const { openWebPage } = await import('#design/frame/web-page');
    const address = operatorPage(travelKind === 'international' ? 'rulesAbroad' : 'priceList');
    await openWebPage({ title: t('regulations'), address });
  };
  return <MarkedText text={text} onLink={() => openRules().catch(tellFailure)} />;
}
