import { operatorPage } from '#core/operator/operator-page';
import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import { openWebPage } from '#design/frame/web-page';
import { MarkedText } from '#design/marked-text';

/** Says that the next train may be missed, and leads to what holds then. */
export function ShortChangeNotice() {
  const openTerms = () => openWebPage({ title: t('timeForChangeTrain'), address: operatorPage('tariff') });
  return (
    <MessageBox level="information">
      <p>
        <MarkedText text={t('noSplitTicketCheckTerms')} onLink={openTerms} />
      </p>
    </MessageBox>
  );
}
