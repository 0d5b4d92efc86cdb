import { useQuery } from '#core/queries';
import { currentLanguage, t } from '#core/texts/translations';
import { ticketHunterSettingsIn } from './ticket-hunter-settings';

/** What the operator calls the search for cheap tickets. */
export function useServiceName(): string {
  return useQuery(ticketHunterSettingsIn(currentLanguage())).data?.name || t('ticketHunters');
}
