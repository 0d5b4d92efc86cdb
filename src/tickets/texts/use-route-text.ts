import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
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

/** The same for all ways of a ticket: "Warszawa – Wien, both ways". */
export function useWaysText(): (ways: readonly TicketWay[]) => string {
  const routeText = useRouteText();
  return ([there, back]) => [routeText(there), back && t('bothWays')].filter(Boolean).join(', ');
}
