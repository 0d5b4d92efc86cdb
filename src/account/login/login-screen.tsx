import { useState } from 'react';
import { errorText } from '#core/gateway/error-text';
import { openRoom } from '#core/navigation/rooms';
import { type Answer, goTo } from '#core/navigation/screens';
import { logException } from '#core/reports/log';
import { logIn } from '#core/session/session';
import { session, sessionStatus } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { PasswordField } from '#design/fields/text/password-field';
import { TextField } from '#design/fields/text/text-field';
import { validateRequired, validateRequiredEmail } from '#design/fields/text/validators';
import { Page } from '#design/frame/page';
import { isEmailAddress } from '#records/email-address';
import { replacePassword } from './forgotten-password';
import styles from './login-screen.module.css';

interface Props {
  /** Why the traveller is asked to log in. By itself, the screen says so when their session has ended. */
  reason?: string;
  /** Whose login it is, where the app knows. */
  email?: string;
  /** There is no other place to go to yet. */
  isFirstRun?: boolean;
  answer: Answer<boolean>;
}

/** Answers true when a traveller has signed in. */
export function LoginScreen({
  reason: givenReason,
  email: knownEmail = '',
  isFirstRun = false,
  answer,
}: Props) {
  const [reason] = useState(
    () => givenReason ?? (sessionStatus(session()) === 'expired' ? t('tokenExpired') : undefined),
  );
  const [email, setEmail] = useState(knownEmail);
  const [password, setPassword] = useState('');
  const [error, setError] = useState<string>();
  const address = email.trim();
  const hasAddress = isEmailAddress(address);

  const submit = async () => {
    setError(undefined);
    try {
      await withLoadingOverlay(() => logIn(address, password), t('signingInToApplication'));
      answer(true);
    } catch (failure) {
      logException(failure);
      setError(errorText(failure));
    }
  };

  const register = async () => {
    const registered = await openRoom('RegistrationScreen', {});
    if (registered) setEmail(registered);
  };

  const missing = hasAddress ? password === '' && 'loginBtnDisabled2' : 'loginBtnDisabled1';
  return (
    <Page title={t('loginViewTitle')} onBack={() => answer(false)}>
      {reason && <p>{reason}</p>}
      <Form onSubmit={submit}>
        <TextField
          label={t('emailLogin')}
          type="email"
          autoComplete="username"
          value={email}
          onChange={setEmail}
          validate={validateRequiredEmail}
          checksEarly
        />
        <PasswordField
          label={t('password')}
          value={password}
          onChange={setPassword}
          validate={validateRequired}
          error={error}
          // Whoever comes back to a wrong password types it anew.
          onFocus={({ target }) => error && target.select()}
        />
        <SubmitButton missing={missing ? t(missing) : undefined}>{t('loginBtn')}</SubmitButton>
      </Form>
      {hasAddress ? (
        <Button variant="quiet" onPress={() => replacePassword(address)}>
          {t('notRememberPassword')}
        </Button>
      ) : (
        <section className={styles.newcomer}>
          <p>{t('vxbMigration')}</p>
          <Button variant="secondary" onPress={register}>
            {t('registerBtn')}
          </Button>
        </section>
      )}
      {!isFirstRun && (
        <Button variant="quiet" onPress={() => goTo('/buy')}>
          {t('cancel')}
        </Button>
      )}
    </Page>
  );
}
