/*
 * Shows the name and address of the account held in the session, and one action that depends on
 * the status. The two come by different ways, the account from the session store and the status
 * from the caller, so an expired session can still show whose it was while it offers the login.
 * That login is then opened with the reason, and an ordinary one without.
 */
import { logOut } from '#account/login/log-out';
import { openRoom } from '#core/navigation/rooms';
import { type SessionStatus, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { Icon } from '#design/icons/icon';
import { IconLink } from '#design/icons/icon-link';
import styles from './account-card.module.css';

/** Who is signed in, with the way out or in. */
export function AccountCard({ status }: { status: SessionStatus }) {
  const account = useSession((session) => session.account);
  return (
    <section className={styles.card}>
      <span className={styles.face}>
        <Icon name="person" />
      </span>
      {account ? (
        <p>
          <b>{`${account.firstName} ${account.lastName}`.trim()}</b>
          <small>{account.email}</small>
        </p>
      ) : (
        <p>{status === 'signedOut' && t('notSignedIn')}</p>
      )}
      {status === 'signedIn' ? (
        <IconLink onPress={logOut}>{t('logOut')}</IconLink>
      ) : (
        <Button
          onPress={() => openRoom('LoginScreen', status === 'expired' ? { reason: t('tokenExpired') } : {})}
        >
          {t('loginBtn')}
        </Button>
      )}
    </section>
  );
}
