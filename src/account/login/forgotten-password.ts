import { resetPassword } from '#account/account-service';
import { ApiError } from '#core/gateway/api-error';
import { errorText } from '#core/gateway/error-text';
import { logException } from '#core/reports/log';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';

/** Has a link for a new password sent, and tells how that went. */
export async function replacePassword(email: string): Promise<void> {
  try {
    const text = await resetPassword(email);
    showNotice({ level: 'information', text: text || t('passwordResetSent') });
  } catch (error) {
    logException(error);
    const says = error instanceof ApiError && (error.messages.length > 0 || error.kind === 'noConnection');
    showNotice({ level: 'error', text: says ? errorText(error) : t('couldNotResetPassword') });
  }
}
