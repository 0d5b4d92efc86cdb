import { isRefusal } from '#core/gateway/api-error';
import { errorText } from '#core/gateway/error-text';
import { logException } from '#core/reports/log';
import { t } from '#core/texts/translations';
import { confirm } from '#design/feedback/confirm';

/**
 * Tells why no account was opened, and answers whether the traveller wants to log in instead. They may have an account: one
 * that they had forgotten, or the new one, if only the answer to it got lost.
 */
export function tellNoAccount(failure: unknown): Promise<boolean> {
  logException(failure);
  return confirm({
    title: t('accountNotCreated'),
    text: `${errorText(failure)}\n\n${t(isRefusal(failure) ? 'accountMayBeKnown' : 'accountMayExist')}`,
    yes: t('loginBtn'),
    no: t('back'),
  });
}
