/*
 * Changes either the first or the last name, with one screen for both. The field chooses the texts
 * and the autofill hint, and goes on to changeName as the name of the property to change. What is
 * typed is trimmed before it is checked for the button and sent.
 */
import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { TextField } from '#design/fields/text/text-field';
import { validateName, validatePersonName } from '#design/fields/text/validators';
import { Page } from '#design/frame/page';
import { changeName } from './change-account';

/**
 * The keys are the fields that changeName takes, and also the keys of the field labels. The as
 * const keeps the values as literal types, so t can check them as text keys.
 */
const texts = {
  firstName: {
    title: 'changeFirstName',
    missing: 'enterFirstName',
    changed: 'firstNameChanged',
    autoComplete: 'given-name',
  },
  lastName: {
    title: 'changeLastName',
    missing: 'enterLastName',
    changed: 'lastNameChanged',
    autoComplete: 'family-name',
  },
} as const;

interface Props {
  field: keyof typeof texts;
  /** The present name. */
  name: string;
  answer: Answer<void>;
}

export function ChangeNameScreen({ field, name, answer }: Props) {
  // Begins with the present name, which is selected on focus, so that typing replaces it.
  const [typed, setTyped] = useState(name);
  const newName = typed.trim();
  const { title, missing, changed, autoComplete } = texts[field];

  // The notice and the answer come only after the change has succeeded. A failure leaves the
  // screen open with what was typed.
  const submit = async () => {
    await changeName(field, newName);
    showNotice({ level: 'information', text: t(changed), duration: 6_000 });
    answer();
  };

  return (
    <Page title={t(title)} onBack={() => answer()}>
      <Form checksEarly onSubmit={submit}>
        <TextField
          label={t(field)}
          autoComplete={autoComplete}
          autoCapitalize="words"
          autoFocus
          onFocus={({ target }) => target.select()}
          value={typed}
          onChange={setTyped}
          validate={validatePersonName}
          // Accounts can hold letters that names no longer take, and no further letter mends a wrong one.
          error={validateName(newName)}
        />
        <SubmitButton missing={validatePersonName(newName) && t(missing)}>{t('submit')}</SubmitButton>
      </Form>
    </Page>
  );
}
