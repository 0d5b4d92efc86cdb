import { useAppState } from '#core/app-state';
import { openRoom } from '#core/navigation/rooms';
import { resetPin } from '#core/session/pin';
import { session, sessionStatus } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';

/**
 * Lets the owner of the code log in again when their session has ended. Whoever turns that down, or has no network, still
 * gets to their saved tickets: the code has already said who they are.
 */
export async function offerLogin(): Promise<void> {
  const status = sessionStatus(session());
  if (status === 'signedIn' || !useAppState.getState().online) return;
  if (status === 'signedOut') await resetPin();
  showNotice({
    level: 'warning',
    text: t(status === 'signedOut' ? 'emptyRequiredDataToAutoLogin' : 'tokenExpired'),
  });
  await openRoom('LoginScreen', {});
}
