import { postSale } from '#core/gateway/sale-api';
import { formatApiDate, startOfDay } from '#core/time/warsaw-time';
import { foundSeasonRoutes, longestSeasonRoute, type SeasonRoute } from '#records/offers/season-route';
import type { SeasonRouteRequest } from '#records/sale-requests/train-requests';
import type { SeasonTravel } from '#travel/travel';

export interface SoldRoutes {
  readonly routes: readonly SeasonRoute[];
  /** Whether there are routes, but none that a season ticket is sold for. */
  readonly isTooFar: boolean;
}

/** The question for the routes of a season ticket, as `useQuery` takes it. They stay as they are for the whole day. */
export function seasonRoutesQuestion({ route, offer, departure }: SeasonTravel) {
  const request: SeasonRouteRequest = {
    metoda: 'pobierzTrasePrzejazduDlaBiletuOkresowego',
    dataWyjazdu: formatApiDate(startOfDay(departure)),
    stacjaWyjazdu: route.fromStation?.evaCode.value ?? 0,
    stacjaPrzyjazdu: route.toStation?.evaCode.value ?? 0,
    kodOferty: offer?.code ?? 0,
  };
  return {
    queryKey: [request.metoda, request],
    queryFn: async ({ signal }: { signal: AbortSignal }): Promise<SoldRoutes> => {
      const found = await postSale(request, foundSeasonRoutes, { signal });
      const routes = found.filter(({ distanceKm }) => distanceKm <= longestSeasonRoute);
      return { routes, isTooFar: found.length > 0 && routes.length === 0 };
    },
    staleTime: 3_600_000,
    // On another day, or for one way only, they are hardly others. So those that are in view stay until the answer comes.
    placeholderData: (before: SoldRoutes | undefined, asked?: { queryKey: readonly unknown[] }) =>
      isForSameWay(asked?.queryKey[1] as SeasonRouteRequest | undefined, request) ? before : undefined,
  };
}

function isForSameWay(one: SeasonRouteRequest | undefined, other: SeasonRouteRequest): boolean {
  return one?.stacjaWyjazdu === other.stacjaWyjazdu && one.stacjaPrzyjazdu === other.stacjaPrzyjazdu;
}
