import { inEachLanguage } from '../texts.ts';
import { networkTickets } from './network-tickets.ts';
import { routeTickets } from './route-tickets.ts';
import type { SeasonTicket } from './season-ticket.ts';

/** Those that are sold in the app. */
export const seasonTickets: readonly SeasonTicket[] = [...routeTickets, ...networkTickets];

/** Sold at ticket offices only. */
export const operatorCard: Pick<SeasonTicket, 'code' | 'name' | 'route' | 'period'> = {
  code: 9999,
  name: inEachLanguage(() => 'Karta Kolvena'),
  route: 'everywhere',
  period: 'none',
};
