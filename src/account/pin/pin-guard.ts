import { openRoom } from '#core/navigation/rooms';
import { isPinSet } from '#core/session/pin';
import { t } from '#core/texts/translations';

/** Asks for the code of the app, where there is one, before what it protects is opened. */
export async function guardWithPin(): Promise<boolean> {
  return !isPinSet() || (await openRoom('PinEntryScreen', { title: t('enterCurrentPinCode') })) === true;
}
