import { LanguageChoice } from '#account/language-choice';
import type { Answer } from '#core/navigation/screens';
import { sessionStatus, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Page } from '#design/frame/page';
import { CodeSettings } from './code-settings';
import { LookSettings } from './look-settings';
import { NotificationSettings } from './notification-settings';
import styles from './settings-screen.module.css';

/** How the traveller likes the app. Every change applies at once. */
export function SettingsScreen({ answer }: { answer: Answer<never> }) {
  const isSignedIn = useSession((session) => sessionStatus(session) === 'signedIn');
  return (
    <Page title={t('settings')} onBack={() => answer()}>
      <div className={styles.settings}>
        {isSignedIn && (
          <>
            <CodeSettings />
            <NotificationSettings />
          </>
        )}
        <LookSettings />
        <section>
          <h2>{t('appLanguage')}</h2>
          <LanguageChoice />
        </section>
      </div>
    </Page>
  );
}
