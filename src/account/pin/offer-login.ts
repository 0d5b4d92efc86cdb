import { isOffline } from '#core/gateway/gateway-state';
import { openRoom } from '#core/navigation/rooms';
import { validAccessToken } from '#core/session/session';
import { saveSession, session, sessionStatus } from '#core/session/session-store';
import { t } from '#core/texts/translations';

/** How long the owner of the code waits to hear whether their session goes on, in milliseconds. */
const patience = 2_000;

/** Settles when the session has been renewed or has ended, where that is still to be found out. */
export async function untilSessionKnown(): Promise<void> {
  if (sessionStatus(session()) !== 'signedIn' || isOffline()) return;
  const known = validAccessToken().catch(() => undefined);
  await Promise.race([known, new Promise((resolve) => setTimeout(resolve, patience))]);
}

/**
 * Lets the owner of the code log in again when their session has ended. Whoever turns that down, or has no network, still
 * gets to their saved tickets: the code has already said who they are. It is offered once, as they know where to find it.
 */
export async function offerLogin(): Promise<void> {
  if (sessionStatus(session()) !== 'expired' || session().declinedLogin || isOffline()) return;
  const hasLoggedIn = await openRoom('LoginScreen', { reason: t('tokenExpired') });
  if (!hasLoggedIn) await saveSession({ declinedLogin: true });
}
