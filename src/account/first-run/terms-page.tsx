import { type ReactNode, useEffect } from 'react';
import { openTerms } from '#account/open-terms';
import { setAppState } from '#core/app-state';
import { fetchRoom, Room } from '#core/navigation/rooms';
import { type Answer, goTo, openScreen } from '#core/navigation/screens';
import { storeUserSetting, useSettings } from '#core/settings';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Checkbox } from '#design/fields/checkbox';
import { MarkedText } from '#design/marked-text';
import { OnboardingFrame } from './onboarding-frame';
import styles from './terms-page.module.css';

interface Props {
  page: number;
  picture: string;
  onBack: (() => void) | undefined;
}

function accept(value: boolean): Promise<void> {
  return storeUserSetting('isTermConditionsAccepted', value, { forEverybody: true });
}

/** At the very first start the database may still be opening, and what was chosen here has to outlive the app. */
async function leaveOnce(stored: Promise<void>): Promise<void> {
  await stored;
  setAppState({ termsAccepted: true });
  goTo('/buy');
}

async function beginSignedIn(): Promise<void> {
  const stored = accept(true);
  const isSignedIn = await openSoftly<boolean>((answer) => (
    <Room name="LoginScreen" isFirstRun answer={answer} />
  ));
  if (!isSignedIn) return;
  await openSoftly<boolean>((answer) => <Room name="PinSetUpScreen" answer={answer} />);
  await leaveOnce(stored);
}

function openSoftly<T>(draw: (answer: Answer<T>) => ReactNode): Promise<T | undefined> {
  return openScreen<T>((answer) => <div className={styles.softly}>{draw(answer)}</div>);
}

/** The last page of the first run, from which the traveller goes on with or without an account. */
export function TermsPage({ page, picture, onBack }: Props) {
  const isAccepted = useSettings((settings) => settings.isTermConditionsAccepted);
  useEffect(() => {
    for (const name of ['BuyPage', 'LoginScreen', 'PinSetUpScreen'] as const) fetchRoom(name);
  }, []);
  return (
    <OnboardingFrame
      page={page}
      title={t('acceptTerms')}
      picture={picture}
      onBack={onBack}
      ways={
        <div className={styles.ways}>
          <h2>{t('loginViewTitle')}</h2>
          <p>{t('firstRun4Text3')}</p>
          <Button variant="secondary" isDisabled={!isAccepted} onPress={beginSignedIn}>
            {t('loginOrRegister')}
          </Button>
          <Button isDisabled={!isAccepted} onPress={() => leaveOnce(accept(true))}>
            {t('startWithoutLogin')}
          </Button>
        </div>
      }
    >
      <div>
        <p>
          <MarkedText text={t('firstRun4Text1')} onLink={openTerms} />
        </p>
        <Checkbox isSelected={isAccepted} onChange={accept}>
          {t('iAcceptTerms')}
        </Checkbox>
      </div>
    </OnboardingFrame>
  );
}
