/*
 * Writes down the times of the coming trains at the start, after a change of user and whenever the
 * table of ticket groups is replaced. The note is what hasTrainSoon reads without the database.
 */
import { onEvent } from '#core/event-bus';
import { logException } from '#core/reports/log';
import { currentWalletUserId } from '#core/session/session-store';
import { onUserChange } from '#core/session/user-change';
import { now } from '#core/time/warsaw-time';
import { ticketGroups } from '#store/tables/ticket-tables';
import { findJourneysAhead } from '#store/ticket-lists';
import { comingTrains } from '#tickets/coming-trains';
import { forgetRoutes } from '#wallet/route/known-routes';
import { noteTimes } from './noted-times';

/** Keeps noted when the trains run that the traveller has tickets for, whatever is bought, given back or brought to the phone. */
export function followTrains(): void {
  onUserChange((former) => {
    // Unless the former state is 'known', the known routes are dropped; the trains are noted anew
    // in either case.
    if (former !== 'known') forgetRoutes();
    void noteTrains();
  });
  onEvent('TableReplacedEvent', (table) => {
    if (table === ticketGroups.name) void noteTrains();
  });
  void noteTrains();
}

async function noteTrains(): Promise<void> {
  try {
    // The user is read once, before the search, so that the note carries the one whose journeys
    // were sought. If the user changes meanwhile, hasTrainSoon sees another id and ignores the
    // note.
    const userId = currentWalletUserId();
    const trains = comingTrains(await findJourneysAhead(userId, now()), now());
    const times = trains.map(
      ({ departure, arrival }) => [departure.epochMilliseconds, arrival.epochMilliseconds] as const,
    );
    noteTimes({ userId, times });
  } catch (error) {
    // The callers do not wait for the result, so an error has to end here. The earlier note then
    // stays as it was.
    logException(error);
  }
}
