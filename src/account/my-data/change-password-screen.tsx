/*
 * Asks for the present password and twice for the new one, then has changePassword do the work
 * under a loading overlay. There are three ways out: the change succeeds and the session goes on,
 * it succeeds but the session is lost, or it throws and the form stays as it is. The submit button
 * gets the first part still missing from missingPart, worked out anew at each render.
 */
import { useState } from 'react';
import { openRoom } from '#core/navigation/rooms';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { showNotice } from '#design/feedback/notices';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { NewPasswordField } from '#design/fields/text/new-password-field';
import { PasswordField } from '#design/fields/text/password-field';
import {
  inTurn,
  isValidPassword,
  validateEqualPassword,
  validateRequired,
} from '#design/fields/text/validators';
import { Page } from '#design/frame/page';
import { changePassword } from './change-password';

interface Props {
  /** Whose password it is, for password managers. */
  email: string;
  answer: Answer<void>;
}

export function ChangePasswordScreen({ email, answer }: Props) {
  const [current, setCurrent] = useState('');
  const [next, setNext] = useState('');
  const [repeated, setRepeated] = useState('');

  const submit = async () => {
    // False doesn't mean that the change failed. The password is the new one, but the login after
    // it didn't work, so the traveller has to sign in by hand. Real failures throw and pass both
    // branches by.
    if (await withLoadingOverlay(() => changePassword(current, next))) {
      showNotice({ level: 'information', text: t('passwordChanged'), duration: 6_000 });
      answer();
    } else {
      // Opened without waiting for its result, so the overlay and the form don't hang on how the
      // login goes. The address is passed along with the reason.
      void openRoom('LoginScreen', { email, reason: t('passwordChangedLogIn') });
    }
  };

  return (
    <Page title={t('changePassword')} onBack={() => answer()}>
      <p>{t('passwordHint')}</p>
      <Form checksEarly onSubmit={submit}>
        <input type="text" autoComplete="username" value={email} readOnly hidden />
        <PasswordField
          label={t('actualPassword')}
          autoFocus
          value={current}
          onChange={setCurrent}
          validate={validateRequired}
        />
        <NewPasswordField label={t('newPassword')} value={next} onChange={setNext} />
        <PasswordField
          label={t('newPasswordConfirm')}
          autoComplete="new-password"
          value={repeated}
          onChange={setRepeated}
          validate={inTurn(validateRequired, validateEqualPassword(next))}
        />
        <SubmitButton missing={missingPart()}>{t('submit')}</SubmitButton>
      </Form>
    </Page>
  );

  // Goes through the fields from top to bottom, so the hint names the first one to see to. As a
  // function declaration it is hoisted and can stand below the return that uses it.
  function missingPart(): string | undefined {
    if (current === '') return t('enterCurrentPassword');
    if (!isValidPassword(next)) return t('chooseNewPassword');
    // Reached only with a valid new password, which the repetition has to match exactly.
    return repeated === next ? undefined : t('repeatNewPassword');
  }
}
