import { ApiError } from '#core/gateway/api-error';
import { openRoom } from '#core/navigation/rooms';
import { sessionStatus, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { IconLink } from '#design/icons/icon-link';
import styles from './renewal-remark.module.css';

interface Props {
  failure: unknown;
  /** Whether somebody can travel with what is shown, also without any news of it. */
  isOfUse: boolean;
}

/** One quiet line for whoever waits for news of their ticket in vain. */
export function RenewalRemark({ failure, isOfUse }: Props) {
  const status = useSession(sessionStatus);
  if (status !== 'signedIn') {
    return (
      <p className={styles.remark}>
        {t('ticketNeedsLogin')}{' '}
        <IconLink onPress={() => openRoom('LoginScreen', {})}>{t('loginBtn')}</IconLink>
      </p>
    );
  }
  if (!failure) return null;
  const isOffline = failure instanceof ApiError && failure.kind === 'noConnection';
  return <p className={styles.remark}>{t(isOffline && isOfUse ? 'ticketOffline' : 'ticketNotRenewed')}</p>;
}
