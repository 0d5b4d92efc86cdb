/*
 * Asks for a new address and the present password, and hands both to changeEmail. The typed text
 * stays as it is in the field, while a trimmed copy is what gets checked for the button and sent.
 * Success shows a notice and closes the screen.
 */
import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { PasswordField } from '#design/fields/text/password-field';
import { TextField } from '#design/fields/text/text-field';
import { validateNewEmail, validateRequired } from '#design/fields/text/validators';
import { Page } from '#design/frame/page';
import { changeEmail } from './change-account';

interface Props {
  /** The present address. */
  email: string;
  answer: Answer<void>;
}

export function ChangeEmailScreen({ email, answer }: Props) {
  const [typed, setTyped] = useState(email);
  const newEmail = typed.trim();
  const [password, setPassword] = useState('');
  const validate = validateNewEmail(email);
  // Names one missing thing at a time, the address before the password. With both in place it is
  // undefined. The validator returns something truthy for an address it doesn't accept, and that
  // only selects the text here.
  const missing = validate(newEmail)
    ? t('enterNewEmail')
    : password === ''
      ? t('loginBtnDisabled2')
      : undefined;

  // If changeEmail throws, the two steps after it are skipped: no notice claims success, the
  // screen stays open, and the rejection reaches the form.
  const submit = async () => {
    await changeEmail(newEmail, password);
    showNotice({ level: 'information', text: t('emailChanged'), duration: 6_000 });
    answer();
  };

  return (
    <Page title={t('changeEmail')} onBack={() => answer()}>
      <Form checksEarly onSubmit={submit}>
        <TextField
          label={t('emailAddress')}
          type="email"
          // With the password below, a password manager keeps the new address.
          autoComplete="username"
          autoCorrect="off"
          autoFocus
          onFocus={({ target }) => target.select()}
          value={typed}
          onChange={setTyped}
          validate={validate}
        />
        <PasswordField
          label={t('password')}
          value={password}
          onChange={setPassword}
          validate={validateRequired}
        />
        <SubmitButton missing={missing}>{t('submit')}</SubmitButton>
      </Form>
    </Page>
  );
}
