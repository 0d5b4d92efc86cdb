import { useStationName } from '#store/use-station-name';
import type { TicketWay } from '#tickets/ticket-ways';

/** Where a way begins and ends. The dash never begins a line. */
export function useRouteText(): (way: TicketWay | undefined) => string {
  const nameOf = useStationName();
  return (way) => {
    const [first, last] = [way?.[0], way?.at(-1)];
    return first && last ? `${nameOf(first.stationFromCode)}\u00a0– ${nameOf(last.stationToCode)}` : '';
  };
}
