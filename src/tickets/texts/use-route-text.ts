import { fromTo } from '#core/texts/from-to';
import { useStationName } from '#store/use-station-name';
import type { TicketWay } from '#tickets/ticket-ways';

/** Where a way begins and ends: "Gdańsk – Kraków". */
export function useRouteText(): (way: TicketWay | undefined) => string {
  const nameOf = useStationName();
  return (way) => {
    const [first, last] = [way?.[0], way?.at(-1)];
    return first && last ? fromTo(nameOf(first.stationFromCode), nameOf(last.stationToCode)) : '';
  };
}
