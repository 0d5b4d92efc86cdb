import { useEffect, useEffectEvent } from 'react';
import { openRoom } from '#core/navigation/rooms';
import type { Answer } from '#core/navigation/screens';
import { logException } from '#core/reports/log';
import { biometricSignIn } from '#core/session/biometrics';
import { checkPin, resetPin } from '#core/session/pin-digest';
import { session } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { showNotice } from '#design/feedback/notices';
import { Page } from '#design/frame/page';
import { offerLogin, untilSessionKnown } from './offer-login';
import { PinPad } from './pin-pad';

interface Props {
  title?: string;
  /** The owner is about to set a new code anyway, so a forgotten one needs no other in between. */
  isChanging?: boolean;
  answer: Answer<boolean>;
}

/** Asks for the code that locks the app, and answers whether its owner is there. */
export function PinEntryScreen({ title = t('codeToApplication'), isChanging = false, answer }: Props) {
  const enterIf = async (isOwner: () => boolean | Promise<boolean>) => {
    const opens = await withLoadingOverlay(async () => {
      if (!(await isOwner())) return false;
      await untilSessionKnown();
      return true;
    }, t('loggingInPleaseWait'));
    if (opens) void offerLogin().then(() => answer(true));
    return opens;
  };
  const check = async (code: string) => {
    const isRight = await enterIf(() => checkPin(code));
    if (!isRight) showNotice({ level: 'error', text: t('badCode'), duration: 1_200 });
    return isRight;
  };
  const replaceForgotten = async () => {
    if (!(await openRoom('LoginScreen', {}))) return;
    await resetPin();
    if (!isChanging) await openRoom('PinSetUpScreen', { title: t('loginAsCode') });
    answer(true);
  };

  const recogniseOwner = useEffectEvent(async () => {
    try {
      if (await biometricSignIn()) await enterIf(() => true);
    } catch (error) {
      logException(error, 'Biometria');
    }
  });
  useEffect(() => {
    if (!session().useBiometrics) return;
    const timer = setTimeout(recogniseOwner, 300);
    return () => clearTimeout(timer);
  }, []);

  return (
    <Page title={t('appName')} onBack={() => answer(false)}>
      <PinPad title={title} onComplete={check} />
      <Button variant="quiet" onPress={replaceForgotten}>
        {t('notRemember')}
      </Button>
    </Page>
  );
}
