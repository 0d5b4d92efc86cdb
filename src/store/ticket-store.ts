import { eventBusFire } from '#core/event-bus';
import { logException } from '#core/reports/log';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { plainWords } from '#records/stations/fold-text';
import { isReturned, type Ticket } from '#records/tickets/ticket';
import {
  type PurchaseNumbers,
  purchaseKey,
  purchaseNumbers,
  type TicketChange,
  type TicketGroup,
  viewTickets,
} from '#records/tickets/ticket-group';
import type { Table } from './columns';
import { allOf, anyOf, type Condition, oneOf, type Wanted, where } from './conditions';
import { database } from './connection/database';
import type { Connection } from './connection/sqlite-connection';
import { type StationDirectory, stationDirectory } from './station-directory';
import { find, remove, save } from './table';
import {
  rowOfTicket,
  type TicketGroupRow,
  ticketDescriptions,
  ticketGroups,
  ticketOfRow,
  ticketSeats,
  ticketSections,
  tickets,
  ticketTravelers,
} from './tables/ticket-tables';

type Purchase = Pick<TicketGroup, 'userId' | 'tickets'>;

/**
 * Puts a purchase in place of the copies that are stored of it; when anything fails, these stay. What the traveller calls it
 * goes along, also where the purchase has got its number only now. Gives the group's `id`, which stays the same.
 */
export async function storeTicketGroup(purchase: Purchase): Promise<number> {
  const numbers = purchaseNumbers(purchase);
  const directory = await stationDirectory();
  const id = await database.transaction(async (connection) => {
    const [named] = await find(ticketDescriptions, samePurchase(ticketDescriptions, numbers), connection);
    if (named) await save(ticketDescriptions, { ...named, ...numbers }, connection);

    const copies = copiesOf(purchase.userId, numbers);
    const [former] = await find(ticketGroups, copies, connection);
    await remove(ticketGroups, copies, connection);
    const group: TicketGroupRow = {
      id: former?.id,
      userId: purchase.userId,
      ...numbers,
      ...listColumnsOf(purchase),
      search: searchText(purchase, named?.description, directory),
    };
    const groupId = await save(ticketGroups, group, connection);
    for (const ticket of purchase.tickets) await storeTicket(ticket, groupId, connection);
    return groupId;
  });
  tellOfChange();
  return id;
}

async function storeTicket(ticket: Ticket, groupId: number, connection: Connection): Promise<void> {
  const ticketId = await save(tickets, rowOfTicket(ticket, groupId), connection);
  for (const section of ticket.sections) {
    const sectionId = await save(ticketSections, { ...section, ticketId }, connection);
    for (const seat of section.seats) await save(ticketSeats, { ...seat, sectionId }, connection);
  }
  for (const traveler of ticket.travelers) await save(ticketTravelers, { ...traveler, ticketId }, connection);
}

/** Removes all that is stored of a purchase but what the traveller calls it. */
export async function removeTicketGroup(purchase: Purchase): Promise<void> {
  await remove(ticketGroups, copiesOf(purchase.userId, purchaseNumbers(purchase)));
  tellOfChange();
}

/** Keeps what the traveller calls a purchase; "" gives it its usual name again. */
export async function describeTicketGroup(purchase: Purchase, description: string): Promise<void> {
  const numbers = purchaseNumbers(purchase);
  const search = searchText(purchase, description, await stationDirectory());
  await database.transaction(async (connection) => {
    await remove(ticketDescriptions, samePurchase(ticketDescriptions, numbers), connection);
    if (description !== '') await save(ticketDescriptions, { ...numbers, description }, connection);
    await change(purchase.userId, numbers, { search }, connection);
  });
  tellOfChange();
}

/** Notes that a purchase isn't as it is stored any more, or may not be. Storing it anew takes that away. */
export async function markOutdated(
  userId: number,
  numbers: PurchaseNumbers,
  outdated: TicketChange,
): Promise<void> {
  await database.transaction((connection) => change(userId, numbers, { outdated }, connection));
  tellOfChange();
}

async function change(
  userId: number,
  numbers: PurchaseNumbers,
  changes: Partial<TicketGroupRow>,
  connection: Connection,
): Promise<void> {
  const copies = await find(ticketGroups, copiesOf(userId, numbers), connection);
  for (const group of copies) await save(ticketGroups, { ...group, ...changes }, connection);
}

/** What is stored of a purchase for the traveller. */
function copiesOf(userId: number, numbers: PurchaseNumbers): Condition {
  return allOf(where(ticketGroups, { userId }), samePurchase(ticketGroups, numbers));
}

/** Holds for the rows of a purchase, as `isSamePurchase` tells it. */
function samePurchase(
  table: Table<PurchaseNumbers>,
  { transactionNo, ticketSeries, ticketNo }: PurchaseNumbers,
): Condition {
  return anyOf(
    ...(ticketSeries !== '' && ticketNo !== 0 ? [where(table, { ticketSeries, ticketNo })] : []),
    ...(transactionNo !== 0 ? [where(table, { transactionNo })] : []),
  );
}

/** A time that isn't known comes after all others. */
const unknownTime = Number.MAX_SAFE_INTEGER;

/** By what the lists find a purchase: for journeys the times of the trains count, for season tickets those of the tickets. */
function listColumnsOf(
  purchase: Purchase,
): Pick<TicketGroupRow, 'isSeason' | 'startsAt' | 'endsAt' | 'soldAt'> {
  const all = viewTickets(purchase);
  const valid = all.filter((ticket) => !isReturned(ticket));
  const tickets = valid.length > 0 ? valid : all;
  const isSeason = tickets[0]?.variant === 'season';
  const starts = tickets.map(({ validFrom, sections }) => (isSeason ? validFrom : sections[0]?.dateStart));
  const ends = tickets.map(({ validTo, sections }) =>
    isSeason ? validTo : (sections.at(-1)?.dateEnd ?? validTo),
  );
  const milliseconds = (time: VxcDateTime | undefined) => time?.epochMilliseconds ?? unknownTime;
  return {
    isSeason,
    startsAt: Math.min(...starts.map(milliseconds)),
    endsAt: valid.length > 0 ? Math.max(...ends.map(milliseconds)) : 0,
    soldAt: Math.max(...all.map(({ saleDate }) => saleDate?.epochMilliseconds ?? 0)),
  };
}

/** All that the traveller may look for: stations, trains, the numbers of the tickets, and their own name for it. */
function searchText({ tickets }: Purchase, description = '', directory: StationDirectory): string {
  const texts = tickets.flatMap(({ ticketSeries, ticketNo, sections }) => [
    ...sections.flatMap(({ stationFromCode, stationToCode, trainCategory, trainName, trainNo }) => [
      directory.find(stationFromCode)?.slug,
      directory.find(stationToCode)?.slug,
      `${trainCategory}${trainNo}`,
      trainName,
    ]),
    ticketNo && `${ticketSeries}${ticketNo}`,
  ]);
  return plainWords([...new Set([...texts, description])].filter(Boolean).join(' '));
}

/** In milliseconds. */
const pause = 500;
let isResting = false;
let isDue = false;

/** Has views ask anew: at once and then, while an update stores hundreds of purchases, twice a second. */
function tellOfChange(): void {
  isDue = isResting;
  if (isResting) return;
  isResting = true;
  eventBusFire('TableReplacedEvent', ticketGroups.name);
  setTimeout(() => {
    isResting = false;
    if (isDue) tellOfChange();
  }, pause);
}

/** The purchases whose row is as wanted, each with all that belongs to it. */
export function findTicketGroups(wanted: Wanted<TicketGroupRow> | Condition): Promise<TicketGroup[]> {
  // A transaction, so that no purchase is replaced between the queries.
  return database.transaction(async (connection) => {
    const groups = await find(ticketGroups, wanted, connection);
    const ticketsOf = await findTickets(groups, connection);
    const descriptions = await find(ticketDescriptions, {}, connection);
    const described = new Map(descriptions.map((row) => [purchaseKey(row), row.description]));
    return groups
      .map((group) => ({
        id: group.id,
        userId: group.userId,
        tickets: ticketsOf(group),
        description: described.get(purchaseKey(group)),
        outdated: group.outdated,
      }))
      .filter((group) => group.tickets.length > 0);
  });
}

/** The purchase that has these numbers. */
export async function findTicketGroup(
  userId: number,
  numbers: PurchaseNumbers,
): Promise<TicketGroup | undefined> {
  const [group] = await findTicketGroups(copiesOf(userId, numbers));
  return group;
}

/** The same without its tickets. */
export async function findStoredPurchase(
  userId: number,
  numbers: PurchaseNumbers,
): Promise<TicketGroupRow | undefined> {
  const [row] = await find(ticketGroups, copiesOf(userId, numbers));
  return row;
}

async function findTickets(groups: readonly Parent[], connection: Connection) {
  const rows = await find(tickets, { groupId: oneOf(idsOf(groups)) }, connection);
  const ticketId = oneOf(idsOf(rows));
  const travelers = await find(ticketTravelers, { ticketId }, connection);
  const sections = await find(ticketSections, { ticketId }, connection);
  const seats = await find(ticketSeats, { sectionId: oneOf(idsOf(sections)) }, connection);

  const ticketsOf = childrenBy('groupId', rows);
  const travelersOf = childrenBy('ticketId', travelers);
  const sectionsOf = childrenBy('ticketId', sections);
  const seatsOf = childrenBy('sectionId', seats);
  return (group: Parent): Ticket[] =>
    ticketsOf(group).flatMap((row) => {
      try {
        const travelers = travelersOf(row).map(({ id, ticketId, ...traveler }) => ({
          ...traveler,
          isSaleDiscount: false,
        }));
        const sections = sectionsOf(row).map(({ id, ticketId, ...section }) => ({
          ...section,
          seats: seatsOf({ id }).map(({ id, sectionId, ...seat }) => seat),
        }));
        return [ticketOfRow(row, { travelers, sections })];
      } catch (error) {
        logException(error, tickets.name);
        return [];
      }
    });
}

interface Parent {
  readonly id?: number | undefined;
}

function idsOf(rows: readonly Parent[]): number[] {
  return rows.flatMap(({ id }) => id ?? []);
}

/** Tells the rows that belong to a parent, which each of them names in this field. */
function childrenBy<Field extends string, Row extends Readonly<Record<Field, number>>>(
  field: Field,
  rows: readonly Row[],
): (parent: Parent) => readonly Row[] {
  const children = new Map<number | undefined, Row[]>();
  for (const row of rows) {
    const siblings = children.get(row[field]);
    if (siblings) siblings.push(row);
    else children.set(row[field], [row]);
  }
  return ({ id }) => children.get(id) ?? [];
}
