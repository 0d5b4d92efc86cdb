import { InvoiceDataCard } from '#account/invoice-data/invoice-data-card';
import { openOwnScreen } from '#core/navigation/own-screen';
import type { Answer } from '#core/navigation/screens';
import { useFlag } from '#core/operator/feature-flags';
import { useQuery } from '#core/queries';
import { reloadAccount, validAccessToken } from '#core/session/session';
import { useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { EditableValue, EditableValues } from '#design/cards/editable-value';
import { tellFailure } from '#design/feedback/tell-failure';
import { Page } from '#design/frame/page';
import { RemovalNotice, RemovalSection } from './account-removal';
import { ChangeEmailScreen } from './change-email-screen';
import { ChangeNameScreen } from './change-name-screen';
import { ChangePasswordScreen } from './change-password-screen';

const accountKey = 'accountReading';

/** Until the account can be read, what the app knows of it stays in view. */
async function readAccount(): Promise<null> {
  await validAccessToken().then(reloadAccount).catch(tellFailure);
  return null;
}

/** What the account says of the traveller. It is read anew whenever they come back to it, also from the web shop. */
export function MyDataScreen({ answer }: { answer: Answer<never> }) {
  useQuery({ queryKey: [accountKey], queryFn: readAccount, staleTime: 0 });
  const account = useSession((session) => session.account);
  const canChangeEmail = useFlag('canChangeEmail');
  const { email = '', firstName = '', lastName = '', toRemove = false } = account ?? {};

  const changeEmail = () =>
    openOwnScreen<void>((answer) => <ChangeEmailScreen email={email} answer={answer} />);
  const changeName = (field: 'firstName' | 'lastName') =>
    openOwnScreen<void>((answer) => (
      <ChangeNameScreen field={field} name={account?.[field] ?? ''} answer={answer} />
    ));
  const changePassword = () =>
    openOwnScreen<void>((answer) => <ChangePasswordScreen email={email} answer={answer} />);

  return (
    <Page title={t('myData')} onBack={() => answer()}>
      {toRemove && <RemovalNotice since={account?.removeStartDate} />}
      <EditableValues>
        <EditableValue
          label={t('emailAddress')}
          value={email}
          onEdit={canChangeEmail ? changeEmail : undefined}
        />
        <EditableValue label={t('firstName')} value={firstName} onEdit={() => changeName('firstName')} />
        <EditableValue label={t('lastName')} value={lastName} onEdit={() => changeName('lastName')} />
        <EditableValue
          label={t('password')}
          value={<span aria-hidden="true">••••••••</span>}
          onEdit={changePassword}
        />
      </EditableValues>
      <InvoiceDataCard />
      {!toRemove && <RemovalSection />}
    </Page>
  );
}
