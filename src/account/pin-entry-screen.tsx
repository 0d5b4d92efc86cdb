import { openRoom } from '../core/navigation/rooms';
import type { Answer } from '../core/navigation/screens';
import { checkPin, resetPin } from '../core/session/pin';
import { t } from '../core/texts/translations';
import { Button } from '../design/button';
import { showNotice } from '../design/notices';
import { Page } from '../design/page';
import { PinPad } from './pin-pad';

interface Props {
  title?: string;
  answer: Answer<boolean>;
}

/** Asks for the code that locks the app, and answers whether its owner is there. */
export function PinEntryScreen({ title = t('codeToApplication'), answer }: Props) {
  const check = async (code: string) => {
    if (await checkPin(code)) answer(true);
    else showNotice({ level: 'error', text: t('badCode'), duration: 1_200 });
  };
  const replaceForgotten = async () => {
    if (!(await openRoom('LoginScreen', {}))) return;
    await resetPin();
    await openRoom('PinSetUpScreen', {});
    answer(true);
  };
  return (
    <Page title={t('appName')} onBack={() => answer(false)}>
      <PinPad title={title} onComplete={check} />
      <Button variant="quiet" onPress={replaceForgotten}>
        {t('notRemember')}
      </Button>
    </Page>
  );
}
