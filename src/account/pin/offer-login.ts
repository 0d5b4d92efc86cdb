import { isOffline } from '#core/gateway/gateway-state';
import { openRoom } from '#core/navigation/rooms';
import { saveSession, session, sessionStatus } from '#core/session/session-store';
import { t } from '#core/texts/translations';

/**
 * Lets the owner of the code log in again when their session has ended. Whoever turns that down, or has no network, still
 * gets to their saved tickets: the code has already said who they are. It is offered once, as they know where to find it.
 */
export async function offerLogin(): Promise<void> {
  if (sessionStatus(session()) !== 'expired' || session().declinedLogin || isOffline()) return;
  const hasLoggedIn = await openRoom('LoginScreen', { reason: t('tokenExpired') });
  if (!hasLoggedIn) await saveSession({ declinedLogin: true });
}
