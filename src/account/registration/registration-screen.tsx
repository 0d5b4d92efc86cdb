import { useState } from 'react';
import { InvoiceDataPanel } from '#account/invoice-data/invoice-data-panel';
import { useInvoiceForm } from '#account/invoice-data/invoice-form';
import { type Answer, openScreen } from '#core/navigation/screens';
import { currentLanguage, t } from '#core/texts/translations';
import { Button } from '#design/button';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';
import { NewPasswordField } from '#design/fields/text/new-password-field';
import { TextField } from '#design/fields/text/text-field';
import { validateName, validatePersonName, validateRequiredEmail } from '#design/fields/text/validators';
import { ActionBar } from '#design/frame/action-bar';
import { MessagePage } from '#design/frame/message-page';
import { Page } from '#design/frame/page';
import { ConsentBoxes } from './consent-boxes';
import { type Entries, missingEntry, validateRepeatedAddress } from './missing-entry';
import { openAccount } from './open-account';
import { registrationRequest } from './registration-request';
import { tellNoAccount } from './tell-no-account';

const nothing: Entries = {
  email: '',
  repeatedEmail: '',
  password: '',
  firstName: '',
  lastName: '',
  agreedTo: [],
};

/** Answers the e-mail address to log in with, once there is an account for it. */
export function RegistrationScreen({ answer }: { answer: Answer<string> }) {
  const [entries, setEntries] = useState(nothing);
  const invoice = useInvoiceForm({ wantsInvoice: false, isNewAccount: true });
  const field = <Name extends keyof Entries>(name: Name) => ({
    value: entries[name],
    // A browser fills in several fields at once.
    onChange: (value: Entries[Name]) => setEntries((latest) => ({ ...latest, [name]: value })),
  });
  const missing = missingEntry(entries, invoice.missing);

  const submit = async () => {
    const email = entries.email.trim();
    const body = registrationRequest(entries, invoice, currentLanguage());
    const isOffline = !navigator.onLine;
    try {
      await withLoadingOverlay(() => openAccount(body), t('pleaseWait'));
    } catch (failure) {
      // Nothing was sent, so it is just told.
      if (isOffline) throw failure;
      void tellNoAccount(failure).then((wantsToLogIn) => wantsToLogIn && answer(email));
      return;
    }
    answer(email);
    void openScreen<void>((close) => <AccountCreatedPage email={email} close={close} />);
  };

  return (
    <Form onSubmit={submit} checksEarly>
      <Page
        title={t('register')}
        onClose={() => answer()}
        footer={
          <ActionBar>
            <SubmitButton missing={missing && t(missing)}>{t('registerBtn')}</SubmitButton>
          </ActionBar>
        }
      >
        <TextField
          {...field('email')}
          label={t('emailAddress')}
          type="email"
          autoComplete="email"
          validate={validateRequiredEmail}
        />
        <TextField
          {...field('repeatedEmail')}
          label={t('repeatEmail')}
          type="email"
          autoComplete="email"
          validate={validateRepeatedAddress(entries.email)}
        />
        <NewPasswordField {...field('password')} label={t('createPassword')} />
        <TextField
          {...field('firstName')}
          label={t('firstName')}
          autoComplete="given-name"
          autoCapitalize="words"
          validate={validatePersonName}
          // Tells at the first letter which ones a ticket can have.
          error={validateName(entries.firstName)}
        />
        <TextField
          {...field('lastName')}
          label={t('lastName')}
          autoComplete="family-name"
          autoCapitalize="words"
          validate={validatePersonName}
          error={validateName(entries.lastName)}
        />
        <InvoiceDataPanel form={invoice} asksWhetherWanted />
        <ConsentBoxes agreedTo={entries.agreedTo} onChange={field('agreedTo').onChange} />
      </Page>
    </Form>
  );
}

function AccountCreatedPage({ email, close }: { email: string; close: () => void }) {
  return (
    <MessagePage text={`${t('accountCreated')}\n\n${t('accountCreatedDescription', { email })}`}>
      <Button onPress={close}>{t('close')}</Button>
    </MessagePage>
  );
}
