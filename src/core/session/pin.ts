import { type Session, session } from './session-store';

/** How many digits the code has that locks the app. */
export const pinLength = 4;

export const noPin = {
  pin: '',
  oldPin: '',
  usePinOnAppStart: false,
  usePinOnPayment: false,
  useBiometrics: false,
} satisfies Partial<Session>;

export function isPinSet({ pin, oldPin }: Session = session()): boolean {
  return pin !== '' || oldPin !== '';
}
