/*
 * Ties each order in which tickets can be listed to its title and to the sorting asked of the
 * service. The Record type demands terms for every member of TicketOrder, so an order without them
 * doesn't compile.
 */
import type { TextKey } from '#core/texts/text-keys';

/**
 * The options of the sheet follow the keys of ticketOrders, not the sequence of this union.
 */
export type TicketOrder = 'popular' | 'earliestFirst' | 'latestFirst' | 'cheapestFirst' | 'dearestFirst';

interface OrderTerms {
  readonly title: TextKey;
  /** As the service wants it; nothing for the most popular tickets first. */
  readonly sorting?: {
    readonly element: 'DEPARTURE_DATE' | 'PRICE';
    readonly direction: 'ASCENDING' | 'DESCENDING';
  };
}

/** In which order tickets can be listed. */
export const ticketOrders: Readonly<Record<TicketOrder, OrderTerms>> = {
  popular: { title: 'sortDefault' },
  earliestFirst: {
    title: 'sortDepartureTimeAscending',
    sorting: { element: 'DEPARTURE_DATE', direction: 'ASCENDING' },
  },
  latestFirst: {
    title: 'sortDepartureTimeDescending',
    sorting: { element: 'DEPARTURE_DATE', direction: 'DESCENDING' },
  },
  cheapestFirst: { title: 'sortPriceAscending', sorting: { element: 'PRICE', direction: 'ASCENDING' } },
  dearestFirst: { title: 'sortPriceDescending', sorting: { element: 'PRICE', direction: 'DESCENDING' } },
};
