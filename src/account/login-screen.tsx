import { useState } from 'react';
import { Form } from 'react-aria-components/Form';
import { errorText } from '../core/gateway/error-text';
import type { Answer } from '../core/navigation/screens';
import { logException } from '../core/reports/log';
import { logIn } from '../core/session/session';
import { t } from '../core/texts/translations';
import { Button } from '../design/button';
import { Page } from '../design/page';
import { TextField } from '../design/text-field';

/** Answers true when a traveller has signed in. */
export function LoginScreen({ answer }: { answer: Answer<boolean> }) {
  const [email, setEmail] = useState('');
  const [password, setPassword] = useState('');
  const [error, setError] = useState<string>();
  const [busy, setBusy] = useState(false);

  const submit = async () => {
    setError(undefined);
    setBusy(true);
    try {
      await logIn(email.trim(), password);
      answer(true);
    } catch (failure) {
      logException(failure);
      setError(errorText(failure));
    } finally {
      setBusy(false);
    }
  };

  return (
    <Page title={t('loginViewTitle')} onBack={() => answer()}>
      <Form
        style={{ display: 'contents' }}
        validationBehavior="aria"
        onSubmit={(event) => {
          event.preventDefault();
          if (!busy) void submit();
        }}
      >
        <TextField
          label={t('emailLogin')}
          type="email"
          autoComplete="username"
          value={email}
          onChange={setEmail}
        />
        <TextField
          label={t('password')}
          type="password"
          autoComplete="current-password"
          value={password}
          onChange={setPassword}
          error={error}
        />
        <Button type="submit" isPending={busy} isDisabled={email.trim() === '' || password === ''}>
          {t(busy ? 'signingInToApplication' : 'loginBtn')}
        </Button>
      </Form>
    </Page>
  );
}
