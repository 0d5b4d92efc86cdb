import type { TicketWay } from '../ticket-ways';

/** The stops of a journey with their real times, and how far the train is. */
export function JourneyProgress(_: { way: TicketWay }) {
  return null;
}
