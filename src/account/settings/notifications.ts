import { showNotification } from '#core/notifications';
import { storeUserSetting } from '#core/settings';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import { askToNotify } from '#platform/notifications';

/** Switches notifications on or off. Rejects with what to do about it where the browser doesn't let the app show any. */
export async function setNotifications(isOn: boolean): Promise<void> {
  if (isOn && !(await askToNotify())) throw t('notificationsBlocked');
  await storeUserSetting('notifications', isOn);
}

/** Shows whether notifications arrive, and whether a tap on one finds its way back. */
export function sendTestNotification(): Promise<void> {
  const payload = 'Wiadomość zwrotna do aplikacji z powiadomienia.';
  return showNotification({
    title: 'Powiadomienie',
    body: 'Witamy w aplikacji :-)',
    payload,
    onTap: () => showNotice({ level: 'information', text: payload, isAboutApp: true }),
  });
}
