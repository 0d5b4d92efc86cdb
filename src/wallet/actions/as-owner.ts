import { ApiError } from '#core/gateway/api-error';
import { openRoom } from '#core/navigation/rooms';
import { session, sessionOfNow, sessionStatus } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import type { TicketGroup } from '#records/tickets/ticket-group';

/**
 * Does something that the sale service does for the owner of a purchase, or of a wallet, alone. Where their session has ended they log in, and it
 * goes on: the phone may learn of that end only now. Without a network it fails before anything is asked of them.
 */
export async function asOwner(
  { userId }: Pick<TicketGroup, 'userId'>,
  work: () => Promise<unknown>,
): Promise<void> {
  if (!navigator.onLine) throw new ApiError('noConnection', 'A ticket');
  const isSignedIn = () => sessionStatus(session()) === 'signedIn' && session().userId === userId;
  if (isSignedIn()) {
    try {
      await work();
      return;
    } catch (failure) {
      if (isSignedIn()) throw failure;
    }
  }
  await openRoom('LoginScreen', { reason: t('tokenExpired') });
  if (isSignedIn()) await work();
}

/** The same for what they do on a screen of their own: that closes when their session ends, and opens again after the login. */
export function onScreenOfOwner(
  purchase: Pick<TicketGroup, 'userId'>,
  open: () => Promise<unknown>,
): Promise<void> {
  return asOwner(purchase, async () => {
    const isTheirs = sessionOfNow();
    await open();
    if (!isTheirs()) throw new ApiError('accessDenied', 'The session ended while a screen was open');
  });
}
