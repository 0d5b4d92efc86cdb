import { logException } from '#core/reports/log';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import type { Ticket } from '#records/tickets/ticket';
import { addTicketsToCalendar } from './ticket-calendar';

/** Puts a purchase into the calendar, and tells what has become of that. */
export async function putInCalendar(tickets: readonly Ticket[]): Promise<void> {
  try {
    await addTicketsToCalendar(tickets);
    showNotice({ level: 'information', text: t('eventAdded'), duration: 6_000 });
  } catch (failure) {
    logException(failure);
    showNotice({ level: 'error', text: t('eventError') });
  }
}
