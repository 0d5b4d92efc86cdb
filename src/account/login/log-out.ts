import { logOutFromMenu } from '#core/session/session';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';

/** Logs the traveller out, and tells them where the device won't remember it. */
export async function logOut(): Promise<void> {
  if (!(await logOutFromMenu())) showNotice({ level: 'error', text: t('logOutNotStored') });
}
