import { guardWithPin } from '#account/pin/pin-guard';
import { biometricsUsable } from '#core/session/biometrics';
import { session, storeSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import { forgetCredential } from '#platform/biometrics';

const messages = {
  usePinOnAppStart: { on: 'pinOnStartupEnabled', off: 'pinOnStartupDisabled' },
  usePinOnPayment: { on: 'pinBeforePamentEnabled', off: 'pinBeforePamentDisabled' },
  useBiometrics: { on: 'biometricsEnabled', off: 'biometricsDisabled' },
} as const;

export type LockSetting = keyof typeof messages;

/**
 * Changes what the app asks its code for, or whether a finger or a face will do. Nobody can do without the code who doesn't
 * know it. Without anything left to unlock, finger and face are switched off as well.
 */
export async function changeLock(setting: LockSetting, isOn: boolean): Promise<void> {
  const takesCodeAway = setting !== 'useBiometrics' && !isOn;
  if (takesCodeAway && !(await guardWithPin())) return;
  await store(setting, isOn);
  if (session().useBiometrics && !(await biometricsUsable())) await store('useBiometrics', false);
}

async function store(setting: LockSetting, isOn: boolean): Promise<void> {
  await storeSession({ [setting]: isOn });
  if (setting === 'useBiometrics') forgetCredential();
  showNotice({ level: 'information', text: t(messages[setting][isOn ? 'on' : 'off']), duration: 1_200 });
}
