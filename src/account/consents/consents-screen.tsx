import { openTerms } from '#account/open-terms';
import type { Answer } from '#core/navigation/screens';
import { useQuery } from '#core/queries';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { MenuTile } from '#design/cards/menu-tile';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { StoredSwitch } from '#design/fields/stored-switch';
import { Page } from '#design/frame/page';
import { locationPermission } from '#platform/position';
import type { ConsentType } from '#records/consent';
import { isApproved, setConsentApproval, useConsents } from './consents';
import styles from './consents-screen.module.css';
import { changeLocationConsent } from './location-consent';

/** What the signed-in traveller allows, and what each of that is good for. */
export function ConsentsScreen({ answer }: { answer: Answer<never> }) {
  const consents = useConsents();
  // That is the browser's to give, and may have changed whenever the traveller comes back from there.
  const location = useQuery({ queryKey: ['location'], queryFn: locationPermission, staleTime: 0 });
  const changeLocation = async (isGiven: boolean) => {
    await changeLocationConsent(isGiven);
    await location.refetch();
  };
  const consentTo = (type: ConsentType, title: TextKey, purpose: TextKey) => (
    <StoredSwitch
      isSelected={isApproved(consents.data, type)}
      subtitle={t(purpose)}
      onChange={(approval) => setConsentApproval(type, approval)}
    >
      <b>{t(title)}</b>
    </StoredSwitch>
  );
  return (
    <Page title={t('consentGranted')} onBack={() => answer()}>
      {consents.isPending && <Loading />}
      {consents.isError && <ErrorState error={consents.error} onRetry={consents.refetch} />}
      {consents.isSuccess && (
        <div className={styles.rows}>
          {consentTo('electronicInvoices', 'grantInvoice', 'invoicePurpose')}
          <StoredSwitch
            isSelected={location.data === 'granted'}
            subtitle={t('localizationPurpose')}
            onChange={changeLocation}
          >
            <b>{t('grantLocalization')}</b>
          </StoredSwitch>
          {consentTo('profiling', 'grantPersonalDataProfiling', 'profilingPurpose')}
          {consentTo('tradeInformation', 'grantTradeInformation', 'tradeInformationPurpose')}
          {consentTo('notifications', 'grantNotification', 'notificationPurpose')}
          <MenuTile title={t('regulations')} onPress={openTerms} />
        </div>
      )}
    </Page>
  );
}
