import { formatDuration } from '#core/time/duration';
import { minutesBetween } from '#core/time/warsaw-time';
import type { TicketSection } from '#records/tickets/ticket-section';

/** What a train is called, and how long one sits in it: "Wawel · 2 h 35 min". */
export function rideText({ trainName, dateStart, dateEnd }: TicketSection): string {
  const duration = dateStart && dateEnd && formatDuration(minutesBetween(dateStart, dateEnd));
  return [trainName, duration].filter(Boolean).join(' · ');
}
