import { currentWalletUserId } from '#core/session/session-store';
import { serviceTime } from '#core/time/service-clock';

/** When the trains run that a traveller has tickets for, each from its departure to its arrival, in milliseconds since 1970. */
export interface NotedTimes {
  readonly userId: number;
  readonly times: readonly (readonly [departure: number, arrival: number])[];
}

/** Under this name the browser holds them, so that a start knows them before the database is open. */
const noteName = 'trains';

const day = 86_400_000;

export function noteTimes(noted: NotedTimes): void {
  localStorage.setItem(noteName, JSON.stringify(noted));
}

/** Whether the traveller has a ticket for a train that runs now or leaves within a day. */
export function hasTrainSoon(): boolean {
  try {
    const { userId, times }: NotedTimes = JSON.parse(localStorage.getItem(noteName) ?? '{}');
    const now = serviceTime();
    return (
      userId === currentWalletUserId() &&
      times.some(([departure, arrival]) => departure < now + day && now < arrival)
    );
  } catch {
    return false;
  }
}
