import { LanguageChoice } from '#account/language-choice';
import { PinPad } from '#account/pin/pin-pad';
import { t } from '#core/texts/translations';

export function AccountGallery() {
  return (
    <>
      <h2>Language</h2>
      <LanguageChoice />
      <h2>PIN pad, which takes 1234 and refuses all others</h2>
      <PinPad title={t('setUpPin')} hint={t('setUpPinHint')} onComplete={(code) => code === '1234'} />
    </>
  );
}
