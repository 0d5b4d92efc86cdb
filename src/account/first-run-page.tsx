import { useState } from 'react';
import { openRoom } from '../core/navigation/rooms';
import { goTo } from '../core/navigation/screens';
import { settings, storeUserSetting } from '../core/settings';
import { setAppState } from '../core/start/app-state';
import { currentLanguage, t } from '../core/texts/translations';
import { Button } from '../design/button';
import styles from './first-run-page.module.css';
import { LanguageChoice } from './language-choice';

/** Where a newcomer chooses the language and accepts the terms, and begins with or without an account. */
export function FirstRunPage() {
  const [accepted, setAccepted] = useState(settings().isTermConditionsAccepted);
  const [before, linked, after] = t('firstRun4Text1').split('|');

  const [busy, setBusy] = useState(false);

  const accept = (value: boolean) => {
    setAccepted(value);
    return storeUserSetting('isTermConditionsAccepted', value, { forEverybody: true });
  };
  const begin = async () => {
    setBusy(true);
    // At the very first start the database may still be opening, and what was chosen here has to outlive the app.
    await accept(true);
    setAppState({ termsAccepted: true });
    goTo('/buy');
  };
  const beginSignedIn = async () => {
    if (!(await openRoom('LoginScreen', {}))) return;
    await openRoom('PinSetUpScreen', {});
    await begin();
  };

  return (
    <main className={styles.page}>
      <h1>{t('firstRun1Text')}</h1>
      <LanguageChoice />
      <h2>{t('acceptTerms')}</h2>
      <p>
        {before}
        <a href={`/terms/${currentLanguage()}.html`} target="_blank" rel="noreferrer">
          {linked}
        </a>
        {after}
      </p>
      <label className={styles.terms}>
        <input type="checkbox" checked={accepted} onChange={(event) => accept(event.target.checked)} />
        {t('iAcceptTerms')}
      </label>
      <div className={styles.actions}>
        <Button onPress={begin} isDisabled={!accepted} isPending={busy}>
          {t('startWithoutLogin')}
        </Button>
        <Button variant="secondary" onPress={beginSignedIn} isDisabled={!accepted}>
          {t('loginOrRegister')}
        </Button>
      </div>
    </main>
  );
}
