import { request } from '#core/gateway/request';
import { formatApiDay } from '#core/time/warsaw-time';
import { isMetastation, type Station } from '#records/stations/station';
import { isKnown } from '#records/stations/station-code';
import { stationDirectory } from '#store/station-directory';
import { foundTrains } from './found-trains';
import { type TicketOrder, ticketOrders } from './ticket-orders';
import type { TicketSearch } from './ticket-search';

/** So many prices are on a page. A train has one in each class. */
export const pageSize = 30;

export interface Listing {
  readonly order: TicketOrder;
  /** Counted from 1. */
  readonly page: number;
}

/** Begins the key of every page. */
export const ticketsKey = 'cheapTickets';

/** The question for a page of cheap tickets, as `useQuery` takes it. */
export function ticketsQuestion(search: TicketSearch, listing: Listing) {
  const { fromStation, toStation, day, highestPrice, classes, categories } = search;
  const ends = [fromStation?.code.value, toStation?.code.value];
  const filter = { highestPrice, classes, categories };
  return {
    queryKey: [ticketsKey, formatApiDay(day), ends, filter, listing],
    queryFn: async ({ signal }: { signal: AbortSignal }) => {
      const { stations } = await stationDirectory();
      const body = ticketsRequest(search, listing, stations);
      return request({ service: 'ticketHunters', path: '/ticket-hunters/get', body, signal }, foundTrains);
    },
  };
}

export function ticketsRequest(
  { fromStation, toStation, day, highestPrice, classes, categories }: TicketSearch,
  { order, page }: Listing,
  stations: readonly Station[],
) {
  const { sorting } = ticketOrders[order];
  return {
    date: formatApiDay(day),
    fromStations: epaNumbers(fromStation, stations),
    toStations: epaNumbers(toStation, stations),
    maxNoOfResults: pageSize,
    maxPriceFilter: highestPrice * 100,
    minPriceFilter: 0,
    pageNumber: page,
    usePopularity: !sorting,
    sortingRequest: sorting ? [sorting] : [],
    trainCategoriesFilter: categories,
    trainClassFilter: classes,
  };
}

/** The numbers of a station, or of all that a city has. None are sent for anywhere, so a station needs one. */
function epaNumbers(end: Station | undefined, stations: readonly Station[]): readonly number[] {
  if (!end) return [];
  const ofCity = stations.filter(
    (station) => !isMetastation(station) && station.agglomerationCode === end.agglomerationCode,
  );
  const asked = isMetastation(end) && end.agglomerationCode > 0 ? ofCity : [end];
  const numbers = asked.flatMap(({ epaCode }) => (isKnown(epaCode) ? [epaCode.value] : []));
  if (numbers.length === 0) throw new Error(`No EPA code for station ${end.code.value}`);
  return numbers;
}
