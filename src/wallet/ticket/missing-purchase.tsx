/*
 * Chooses what to show in place of a purchase: a way to log in, word that it is gone, an error
 * with a retry, or a sign of waiting.
 */
import { openRoom } from '#core/navigation/rooms';
import { sessionStatus, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { EmptyState } from '#design/feedback/empty-state';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import type { Renewal } from './renewal';

/** Stands in the place of a purchase that isn't on the phone. */
export function MissingPurchase({ renewal: { data: exists, error, refetch } }: { renewal: Renewal }) {
  const status = useSession(sessionStatus);
  // Has to come first: useRenewal asks nothing while nobody is signed in, so the loading text
  // below would wait for an answer that isn't coming.
  if (status !== 'signedIn') {
    return (
      <EmptyState icon="ticket" text={t('ticketNeedsLogin')}>
        <Button variant="secondary" onPress={() => openRoom('LoginScreen', {})}>
          {t('loginBtn')}
        </Button>
      </EmptyState>
    );
  }
  // The query starts out with true, so only an explicit false means gone.
  if (exists === false) return <EmptyState icon="ticket" text={t('ticketGone')} />;
  return error ? <ErrorState error={error} onRetry={refetch} /> : <Loading text={t('pleaseWait')} />;
}
