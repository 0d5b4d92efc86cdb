import { useState } from 'react';
import type { Answer } from '../core/navigation/screens';
import { setNewPin } from '../core/session/pin';
import { t } from '../core/texts/translations';
import { showNotice } from '../design/notices';
import { Page } from '../design/page';
import { PinPad } from './pin-pad';

/** Sets the code that locks the app; it is entered twice. Answers true when there is a new one. */
export function PinSetUpScreen({ answer }: { answer: Answer<boolean> }) {
  const [first, setFirst] = useState<string>();
  const confirm = async (code: string) => {
    if (code === first) {
      await setNewPin(code);
      return answer(true);
    }
    showNotice({ level: 'error', text: t('incorrectPinMessage'), duration: 2_000 });
    setFirst(undefined);
  };
  return (
    <Page title={t('setUpPin')} onBack={() => (first ? setFirst(undefined) : answer())}>
      {first ? (
        <PinPad key="confirm" title={t('confirmCode')} onComplete={confirm} />
      ) : (
        <PinPad key="choose" title={t('setUpPin')} onComplete={setFirst} />
      )}
    </Page>
  );
}
