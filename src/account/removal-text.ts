import { t } from '#core/texts/translations';
import { formatWeekdayDayMonth } from '#core/time/date-texts';
import type { UserAccount } from '#records/user-account';

/** Which account is being removed, and since when its owner wants that: a line that goes where nobody knows. */
export function removalText(account: Partial<Pick<UserAccount, 'email' | 'removeStartDate'>> = {}): string {
  const { email = '', removeStartDate } = account;
  if (!removeStartDate) return t('accountRemovedAtStartup', { email }).replace(/.*\{date\}.*\n/, '');
  return t('accountRemovedAtStartup', { email, date: formatWeekdayDayMonth(removeStartDate) });
}
