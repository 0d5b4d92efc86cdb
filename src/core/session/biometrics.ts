import { t } from '#core/texts/translations';
import { canRecogniseOwner, recogniseOwner } from '#platform/biometrics';
import { isPinSet } from './pin';
import { session } from './session-store';

/** Whether a finger or a face may stand in for the code: there has to be a code, and something that it locks. */
export async function biometricsUsable(): Promise<boolean> {
  const { usePinOnAppStart, usePinOnPayment } = session();
  return isPinSet() && (usePinOnAppStart || usePinOnPayment) && (await canRecogniseOwner());
}

export async function biometricSignIn(): Promise<boolean> {
  return (await biometricsUsable()) && (await recogniseOwner(t('appName')));
}
