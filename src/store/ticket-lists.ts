import { isBefore, now, timeOnDay, type VxcDateTime } from '#core/time/warsaw-time';
import type { SeasonOffer } from '#records/offers/season-offer';
import { plainWords } from '#records/stations/fold-text';
import { isReturned } from '#records/tickets/ticket';
import {
  namesTicket,
  type PurchaseNumbers,
  type TicketGroup,
  viewTickets,
} from '#records/tickets/ticket-group';
import { allOf, anyOf, atLeast, below, type Condition, oneOf, type Test, where } from './conditions';
import { database } from './connection/database';
import type { Row } from './connection/sqlite-connection';
import { find } from './table';
import { seasonOffers } from './tables/season-offer-tables';
import { ticketGroups, ticketSections, tickets } from './tables/ticket-tables';
import { findTicketGroups } from './ticket-store';
import { knownRows } from './use-rows';
import { writtenDays } from './written-days';

export type TicketKind = 'journeys' | 'seasonTickets';

/** What of a list is asked for. */
export interface PageQuestion {
  /** What was typed to find a purchase; "" for all. */
  readonly search: string;
  /** How many come before the page. */
  readonly offset: number;
}

export interface TicketPageQuestion extends PageQuestion {
  readonly userId: number;
  readonly kind: TicketKind;
  /** Whether the past and returned ones are wanted, the newest first, or those that can still be used. */
  readonly isHistory: boolean;
}

export interface TicketPage {
  readonly purchases: readonly TicketGroup[];
  /** How many there are on all pages. */
  readonly total: number;
  /** How many come before: fewer than was asked for, where the page is gone and the one before it took its place. */
  readonly offset: number;
}

export const ticketsOnPage = 30;

/** How many hours a ticket stays among the current ones after its planned end, as trains are late. */
const graceHours = 6;

/** A page of one of the wallet's lists. */
export function findTicketPage({
  userId,
  kind,
  isHistory,
  ...page
}: TicketPageQuestion): Promise<TicketPage> {
  return isHistory
    ? findPage(ofKind(userId, kind, below(now().epochMilliseconds)), 'startsAt DESC', page)
    : findPage(current(userId, kind), 'startsAt', page);
}

/** The numbers of all purchases that can still be used. */
export function findCurrentNumbers(userId: number, kind: TicketKind): Promise<readonly PurchaseNumbers[]> {
  return find(ticketGroups, current(userId, kind));
}

function current(userId: number, kind: TicketKind): Condition {
  return ofKind(userId, kind, atLeast(now().subtract({ hours: graceHours }).epochMilliseconds));
}

function ofKind(userId: number, kind: TicketKind, endsAt: Test<number>): Condition {
  return where(ticketGroups, { userId, isSeason: kind === 'seasonTickets', endsAt });
}

/** A page of all that somebody has bought, the newest first. */
export function findPurchasePage(userId: number, page: PageQuestion): Promise<TicketPage> {
  return findPage(where(ticketGroups, { userId }), 'soldAt DESC', page);
}

async function findPage(
  list: Condition,
  order: string,
  { search, offset }: PageQuestion,
): Promise<TicketPage> {
  const page = `${order}, id LIMIT ${ticketsOnPage} OFFSET ${offset}`;
  const offers = search === '' ? [] : await knownRows(seasonOffers);
  const rows = await findRows(allOf(list, matching(search, offers)), page);
  if (rows.length === 0 && offset > 0) {
    return findPage(list, order, { search, offset: Math.max(0, offset - ticketsOnPage) });
  }
  return { purchases: await groupsOf(rows), total: Number(rows[0]?.total ?? 0), offset };
}

/** Holds where each word that was typed is found somewhere, and each date is one of the journey or in its name. */
function matching(search: string, offers: readonly SeasonOffer[]): Condition {
  const named = offers.map(({ code, name }) => ({
    code,
    words: plainWords(name.map(({ text }) => text).join(' ')),
  }));
  return allOf(
    ...search.split(/\s+/).map((typed) => {
      const words = plainWords(typed);
      const days = writtenDays(typed);
      if (days.length > 0) return anyOf(goesOn(days), contains(` ${words} `));
      return allOf(
        ...words.split(' ').map((word) => {
          const codes = named.filter((offer) => offer.words.includes(word)).map(({ code }) => code);
          return codes.length > 0 ? anyOf(contains(word), isSeasonTicketOf(codes)) : contains(word);
        }),
      );
    }),
  );
}

/** Holds for season tickets of these offers, which are called by a name in each language. */
function isSeasonTicketOf(codes: readonly number[]): Condition {
  return allOf(
    where(ticketGroups, { isSeason: true }),
    ofTicketsWhere(where(tickets, { offerCode: oneOf(codes) })),
  );
}

function contains(words: string): Condition {
  return { sql: "instr(' ' || search || ' ', ?)", bound: [words] };
}

/** Holds where a train departs on one of the days, or a season ticket is valid. */
function goesOn(days: readonly Temporal.PlainDate[]): Condition {
  const spans = days.map((day) => [timeOnDay(day), timeOnDay(day.add({ days: 1 }))] as const);
  const departs = anyOf(
    ...spans.map(([start, end]) =>
      allOf(
        where(ticketSections, { dateStart: atLeast(start) }),
        where(ticketSections, { dateStart: below(end) }),
      ),
    ),
  );
  const isValid = anyOf(
    ...spans.map(([start, end]) => where(tickets, { validFrom: below(end), validTo: atLeast(start) })),
  );
  return anyOf(
    ofTicketsWhere({
      sql: `id IN (SELECT ticketId FROM TicketSection WHERE ${departs.sql})`,
      bound: departs.bound,
    }),
    allOf(where(ticketGroups, { isSeason: true }), ofTicketsWhere(isValid)),
  );
}

function ofTicketsWhere({ sql, bound }: Condition): Condition {
  return { sql: `id IN (SELECT groupId FROM Ticket WHERE ${sql})`, bound };
}

/** The reservations that were bought for a season ticket, the earliest train first: all, or those that a search finds. */
export async function findReservations(userId: number, season: PurchaseNumbers, search = '') {
  // Every journey that is valid by itself names a ticket without a number.
  if (!namesTicket(season)) return [];
  const { ticketSeries, ticketNo } = season;
  const isForSeason = {
    sql: 'id IN (SELECT groupId FROM Ticket WHERE parentTicketSeries = ? AND parentTicketNo = ?)',
    bound: [ticketSeries, ticketNo],
  };
  return findInOrder(allOf(where(ticketGroups, { userId }), isForSeason, matching(search, [])), 'startsAt');
}

/** All journeys that end after a time, in any order. */
export function findJourneysAhead(userId: number, at: VxcDateTime): Promise<readonly TicketGroup[]> {
  return findTicketGroups(
    where(ticketGroups, { userId, isSeason: false, endsAt: atLeast(at.epochMilliseconds) }),
  );
}

/** The purchases with a train that runs at this time or leaves within a day, the earliest first. */
export async function findUpcoming(userId: number, at: VxcDateTime): Promise<readonly TicketGroup[]> {
  const until = at.add({ hours: 24 });
  const isSoon = where(ticketGroups, {
    userId,
    isSeason: false,
    startsAt: below(until.epochMilliseconds),
    endsAt: atLeast(at.epochMilliseconds),
  });
  const purchases = await findInOrder(isSoon, 'startsAt');
  // Between the ways of a journey there and back lie days without a train.
  return purchases.filter((purchase) =>
    viewTickets(purchase).some(
      (ticket) =>
        !isReturned(ticket) &&
        ticket.sections.some(
          ({ dateStart, dateEnd }) =>
            dateStart && dateEnd && isBefore(dateStart, until) && !isBefore(dateEnd, at),
        ),
    ),
  );
}

async function findInOrder(wanted: Condition, order: string): Promise<readonly TicketGroup[]> {
  return groupsOf(await findRows(wanted, order));
}

/** The ids of purchases, each with the number of all that are wanted. */
function findRows(wanted: Condition, order: string): Promise<Row[]> {
  return database.select(
    `SELECT id, COUNT(*) OVER () AS total FROM TicketGroup WHERE ${wanted.sql} ORDER BY ${order}`,
    wanted.bound,
  );
}

/** The purchases of these rows, in their order. */
async function groupsOf(rows: readonly Row[]): Promise<readonly TicketGroup[]> {
  if (rows.length === 0) return [];
  const ids = rows.map(({ id }) => Number(id));
  const groups = new Map(
    (await findTicketGroups({ id: oneOf(ids) })).map((purchase) => [purchase.id, purchase]),
  );
  return ids.flatMap((id) => groups.get(id) ?? []);
}
