import type { VxcDateTime } from '#core/time/warsaw-time';
import { now } from '#core/time/warsaw-time';
import { plainWords } from '#records/stations/fold-text';
import type { PurchaseNumbers, TicketGroup } from '#records/tickets/ticket-group';
import { viewTickets } from '#records/tickets/ticket-group';
import { allOf, type Condition, oneOf } from './conditions';
import { database } from './connection/database';
import { findTicketGroups } from './ticket-store';

export type TicketKind = 'journeys' | 'seasonTickets';

export interface TicketPageQuestion {
  readonly userId: number;
  readonly kind: TicketKind;
  readonly isHistory: boolean;
  /** What was typed to find a purchase; "" for all. */
  readonly search: string;
  readonly offset: number;
}

export interface TicketPage {
  readonly groups: readonly TicketGroup[];
  /** How many there are on all pages. */
  readonly total: number;
}

export const ticketsOnPage = 30;

/** How long a ticket stays among the current ones after its planned arrival, as trains are late. */
const graceHours = 6;

/** The first type of a season ticket. */
const seasonType = 1000;

/** The times of a purchase's tickets. */
const times = {
  journeys: { start: 'min(dateStart)', end: 'max(ifnull(dateEnd, validTo))' },
  seasonTickets: { start: 'min(ifnull(validFrom, dateStart))', end: 'max(ifnull(validTo, dateEnd))' },
};

/** One page of a list in the wallet. */
export async function findTicketPage({
  userId,
  kind,
  isHistory,
  search,
  offset,
}: TicketPageQuestion): Promise<TicketPage> {
  const { start, end } = times[kind];
  const isOfKind = `type ${kind === 'seasonTickets' ? '>=' : '<'} ${seasonType}`;
  const isReturned = 'min(returnedDate IS NOT NULL)';
  const [having, at, order] = isHistory
    ? [`${isReturned} OR ${end} <= ?`, now(), `${start} IS NULL DESC, ${start} DESC`]
    : [
        `NOT ${isReturned} AND ifnull(${end} >= ?, TRUE)`,
        now().subtract({ hours: graceHours }),
        `${start} IS NULL, ${start}`,
      ];
  const found = matching(search);
  const rows = await database.select(
    `SELECT TicketGroup.id, COUNT(*) OVER () AS total FROM TicketGroup
      JOIN Ticket ON groupId = TicketGroup.id LEFT JOIN TicketSection ON ticketId = Ticket.id
      WHERE userId = ? AND type NOT IN (20, 21, 22, 23) AND ${isOfKind} AND ${found.sql}
      GROUP BY TicketGroup.id HAVING ${having} ORDER BY ${order}, TicketGroup.id`,
    [userId, ...found.bound, at.epochMilliseconds],
  );
  const ids = rows.slice(offset, offset + ticketsOnPage).map(({ id }) => Number(id));
  return { groups: await groupsOf(ids), total: rows.length };
}

/** Each word that was typed has to be found somewhere. */
function matching(search: string): Condition {
  const words = plainWords(search)
    .split(' ')
    .filter((word) => word !== '');
  return allOf(...words.map((word) => ({ sql: 'instr(search, ?)', bound: [word] })));
}

async function groupsOf(ids: readonly number[]): Promise<readonly TicketGroup[]> {
  const groups = new Map((await findTicketGroups({ id: oneOf(ids) })).map((group) => [group.id, group]));
  return ids.flatMap((id) => groups.get(id) ?? []);
}

/** The reservations that were bought for a season ticket, in the order of their trains. */
export async function findReservations(
  userId: number,
  season: PurchaseNumbers,
): Promise<readonly TicketGroup[]> {
  const rows = await database.select(
    `SELECT TicketGroup.id FROM TicketGroup
      JOIN Ticket ON groupId = TicketGroup.id LEFT JOIN TicketSection ON ticketId = Ticket.id
      WHERE userId = ? AND parentTicketSeries = ? AND parentTicketNo = ?
      GROUP BY TicketGroup.id ORDER BY min(dateStart)`,
    [userId, season.ticketSeries, season.ticketNo],
  );
  return groupsOf(rows.map(({ id }) => Number(id)));
}

/** The purchases with a train that runs then, or leaves within the next 24 hours. */
export async function findUpcoming(userId: number, at: VxcDateTime): Promise<readonly TicketGroup[]> {
  const rows = await database.select(
    `SELECT TicketGroup.id FROM TicketGroup
      JOIN Ticket ON groupId = TicketGroup.id JOIN TicketSection ON ticketId = Ticket.id
      WHERE userId = ? AND type < ${seasonType} AND dateStart <= ? AND dateEnd >= ?
      GROUP BY TicketGroup.id ORDER BY min(dateStart)`,
    [userId, at.add({ hours: 24 }).epochMilliseconds, at.epochMilliseconds],
  );
  const groups = await groupsOf(rows.map(({ id }) => Number(id)));
  return groups.filter((group) => viewTickets(group).some(({ returnedDate }) => !returnedDate));
}
