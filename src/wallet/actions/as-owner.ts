import { ApiError } from '#core/gateway/api-error';
import { openRoom } from '#core/navigation/rooms';
import { session, sessionStatus } from '#core/session/session-store';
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
