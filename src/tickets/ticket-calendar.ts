import { eventBusFire } from '#core/event-bus';
import { t } from '#core/texts/translations';
import { addToCalendar, type CalendarEntry } from '#platform/calendar';
import type { Ticket } from '#records/tickets/ticket';
import { purchaseKey, purchaseNumbers } from '#records/tickets/ticket-group';
import { database } from '#store/connection/database';
import { type StationDirectory, stationDirectory } from '#store/station-directory';
import { remove, save } from '#store/table';
import { type CalendarEvent, calendarEvents } from '#store/tables/traveller-tables';
import { useRows } from '#store/use-rows';
import { journeyLeft } from './purchase-facts';
import { waysOfAll } from './ticket-ways';

/** Puts each way of a purchase into the calendar of the device, and remembers that it was done. */
export async function addTicketsToCalendar(tickets: readonly Ticket[]): Promise<void> {
  const entries = calendarEntries(tickets, await stationDirectory());
  const [first] = entries;
  if (!first) throw new Error('A purchase without a journey');
  addToCalendar(entries, first.title);
  const event: CalendarEvent = { hash: purchaseKey(purchaseNumbers({ tickets })) };
  await database.transaction(async (connection) => {
    await remove(calendarEvents, event, connection);
    await save(calendarEvents, event, connection);
  });
  eventBusFire('TableReplacedEvent', calendarEvents.name);
}

/** Whether a purchase has been put into the calendar before. */
export function useIsInCalendar(tickets: readonly Ticket[]): boolean {
  const key = purchaseKey(purchaseNumbers({ tickets }));
  return useRows(calendarEvents).some(({ hash }) => hash === key);
}

/** An entry from the departure to the arrival of each way. */
export function calendarEntries(
  tickets: readonly Ticket[],
  { find }: Pick<StationDirectory, 'find'>,
): readonly CalendarEntry[] {
  const main = journeyLeft({ tickets });
  const key = purchaseKey(purchaseNumbers({ tickets }));
  const numbers = main.map(({ ticketSeries, ticketNo }) => `${ticketSeries}${ticketNo}`);
  return waysOfAll(main).map((way, place) => {
    const start = way[0]?.dateStart;
    const end = way.at(-1)?.dateEnd;
    const [from, to] = [way[0]?.stationFromCode, way.at(-1)?.stationToCode].map(
      (code) => code && find(code)?.name,
    );
    if (!start || !end || !from || !to) throw new Error('A journey without its stations or times');
    const trains = new Set(way.map(({ trainCategory, trainNo }) => `${trainCategory} ${trainNo}`));
    return {
      id: place === 0 ? key : `${key}-${place + 1}`,
      start,
      end,
      title: t('eventTicketTitle', { from, to }),
      description: t('eventTicketDescription', {
        from,
        to,
        train: [...trains].join(' + '),
        ticket: numbers.join(' + '),
      }),
      place: t('eventTicketLocation', { station: from }),
    };
  });
}
