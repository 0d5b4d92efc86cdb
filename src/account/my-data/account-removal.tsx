import { useLayoutEffect, useState } from 'react';
import { setAppState } from '#core/app-state';
import { operatorPage } from '#core/operator/operator-page';
import { t } from '#core/texts/translations';
import { formatDayInSentence } from '#core/time/date-texts';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { MessageBox } from '#design/feedback/message-box';
import { openOutside } from '#platform/open-outside';
import styles from './account-removal.module.css';

/** Says that the account is being deleted. Whoever reads it here isn't told once more by a page of its own. */
export function RemovalNotice({ since }: { since: VxcDateTime | undefined }) {
  useLayoutEffect(() => setAppState({ accountRemovedShown: true }), []);
  const text = since && t('accountIsToBeRemoved', { date: formatDayInSentence(since) });
  return <MessageBox level="warning" title={t('accountBeingRemoved')} {...(text && { text })} />;
}

/** How to have the account deleted, which only the web shop does. */
export function RemovalSection() {
  const [isExpanded, setIsExpanded] = useState(false);
  return (
    <section className={styles.section}>
      <ExpandSwitch isExpanded={isExpanded} onChange={setIsExpanded}>
        {t('deleteAccount')}
      </ExpandSwitch>
      {isExpanded && (
        <>
          <p>{t('deleteAccountWarning')}</p>
          <p>{t('deleteAccountClickBelow')}</p>
          <Button variant="secondary" onPress={() => openOutside(operatorPage('webShopLogin'))}>
            {t('openWebsite')}
          </Button>
        </>
      )}
    </section>
  );
}
