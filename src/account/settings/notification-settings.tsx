import { isApproved, useConsents } from '#account/consents/consents';
import { environment } from '#core/environment';
import { errorText } from '#core/gateway/error-text';
import { openOwnScreen } from '#core/navigation/own-screen';
import { Room } from '#core/navigation/rooms';
import { useQuery } from '#core/queries';
import { useSettings } from '#core/settings';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { tellFailure } from '#design/feedback/tell-failure';
import { StoredSwitch } from '#design/fields/stored-switch';
import { IconLink } from '#design/icons/icon-link';
import { mayNotify } from '#platform/notifications';
import { sendTestNotification, setNotifications } from './notifications';

function openConsents(): void {
  void openOwnScreen<never>((answer) => <Room name="ConsentsScreen" answer={answer} />);
}

/** Notifications need the traveller's consent, and the browser's. */
export function NotificationSettings() {
  const isWanted = useSettings(({ notifications }) => notifications);
  const { data: consents, error } = useConsents();
  const hasConsent = isApproved(consents, 'notifications');
  const lacksConsent = consents !== undefined && !hasConsent;
  const permission = useQuery({
    queryKey: ['notificationPermission'],
    queryFn: async () => mayNotify(),
    placeholderData: mayNotify,
    staleTime: 0,
  });
  const isOn = isWanted && !lacksConsent && permission.data === true;
  const change = async (wanted: boolean) => {
    await setNotifications(wanted);
    await permission.refetch();
  };
  const unknown = consents || !error ? undefined : errorText(error);
  return (
    <section>
      <h2>{t('notifications')}</h2>
      <StoredSwitch
        isSelected={isOn}
        isDisabled={!hasConsent}
        subtitle={lacksConsent ? t('notificationsNeedConsent') : unknown}
        onChange={change}
      >
        {t('showNotifications')}
      </StoredSwitch>
      {lacksConsent && (
        <IconLink icon="right" isIconLast onPress={openConsents}>
          {t('consentGranted')}
        </IconLink>
      )}
      {isOn && environment.name !== 'Prod' && (
        <Button variant="secondary" onPress={() => sendTestNotification().catch(tellFailure)}>
          {t('test')}
        </Button>
      )}
    </section>
  );
}
