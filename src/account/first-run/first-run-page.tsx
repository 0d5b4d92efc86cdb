import { useEffect } from 'react';
import { LanguageChoice } from '#account/language-choice';
import { room } from '#core/navigation/room';
import { openScreen } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import regulations from '/assets/img/ilustracje/Onboarding_Regulamin.svg';
import ticket from '/assets/img/ilustracje/onboarding_Bilet.svg';
import train from '/assets/img/ilustracje/onboarding_Pociag.svg';
import styles from './first-run-page.module.css';
import { OnboardingFrame } from './onboarding-frame';

const TermsPage = room('TermsPage', () => import('./terms-page'));

interface Props {
  page?: number;
  onBack?: () => void;
}

/** Where a newcomer chooses the language, meets the app, and accepts the terms. */
export function FirstRunPage({ page = 1, onBack }: Props) {
  // The last page comes while the first one is read.
  useEffect(() => {
    TermsPage.fetch().catch(() => undefined);
  }, []);
  const frame = {
    page,
    onBack,
    onNext: () => void openScreen((answer) => <FirstRunPage page={page + 1} onBack={() => answer()} />),
  };
  switch (page) {
    case 1:
      return (
        <OnboardingFrame {...frame} kicker={t('appName')} title={t('firstRun1Text')} picture={regulations}>
          <div className={styles.language}>
            <p>{t('chooseLanguage')}</p>
            <LanguageChoice />
          </div>
        </OnboardingFrame>
      );
    case 2:
      return <OnboardingFrame {...frame} title={t('firstRun2Text')} picture={train} />;
    case 3:
      return <OnboardingFrame {...frame} title={t('firstRun3Text')} picture={ticket} />;
    default:
      return <TermsPage page={page} picture={regulations} onBack={onBack} />;
  }
}
