import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { logException } from '#core/reports/log';
import { isPinSet } from '#core/session/pin';
import { checkPin, setNewPin } from '#core/session/pin-digest';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { showNotice } from '#design/feedback/notices';
import { Page } from '#design/frame/page';
import { PinEntryScreen } from './pin-entry-screen';
import { PinPad } from './pin-pad';

interface Props {
  title?: string;
  answer: Answer<boolean>;
}

function refuse(text: string): false {
  showNotice({ level: 'error', text, duration: 2_000 });
  return false;
}

/**
 * Sets the code that locks the app; it is entered twice, and whoever changes one enters that before. Answers true when there
 * is a new one.
 */
export function PinSetUpScreen({ title = t('setUpPin'), answer }: Props) {
  const [isOwner, setIsOwner] = useState(!isPinSet());
  const [first, setFirst] = useState<string>();

  const choose = async (code: string) => {
    if (await checkPin(code)) return refuse(t('newPinIsEqualOld'));
    setFirst(code);
    return true;
  };
  const confirm = async (code: string) => {
    if (code !== first) return refuse(t('incorrectPinMessage'));
    try {
      await setNewPin(code);
    } catch (error) {
      logException(error);
      return refuse(t('pinNotStored'));
    }
    answer(true);
    return true;
  };

  if (!isOwner) {
    const goOn = (isThere = false) => (isThere ? setIsOwner(true) : answer(false));
    return <PinEntryScreen isChanging title={t('enterCurrentPinCode')} answer={goOn} />;
  }
  if (first === undefined) {
    return (
      <Page title={t('appName')} onBack={() => answer(false)}>
        {isPinSet() ? (
          <PinPad title={t('changingPin')} onComplete={choose} />
        ) : (
          <PinPad title={title} hint={t('setUpPinHint')} onComplete={choose} />
        )}
        <Button variant="quiet" onPress={() => answer(false)}>
          {t('notNow')}
        </Button>
      </Page>
    );
  }
  const startAgain = () => setFirst(undefined);
  return (
    <Page title={t('appName')} onBack={startAgain}>
      <PinPad key="confirm" title={t('confirmCode')} onComplete={confirm} />
      <Button variant="quiet" onPress={startAgain}>
        {t('changingPin')}
      </Button>
    </Page>
  );
}
