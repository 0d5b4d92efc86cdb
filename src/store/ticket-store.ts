import { eventBusFire } from '#core/event-bus';
import { logException } from '#core/reports/log';
import type { Ticket } from '#records/tickets/ticket';
import {
  type PurchaseNumbers,
  purchaseKey,
  purchaseNumbers,
  type TicketGroup,
} from '#records/tickets/ticket-group';
import { type Condition, oneOf, type Wanted } from './conditions';
import { database } from './connection/database';
import type { Connection } from './connection/sqlite-connection';
import { stationDirectory } from './station-directory';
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

/** Puts a purchase in place of the copies that are stored of it; when anything fails, these stay. Gives the group's `id`. */
export async function storeTicketGroup(purchase: Purchase): Promise<number> {
  const search = await searchText(purchase);
  const id = await database.transaction(async (connection) => {
    await remove(ticketGroups, copiesOf(purchase), connection);
    const group: TicketGroupRow = { userId: purchase.userId, ...purchaseNumbers(purchase), search };
    const groupId = await save(ticketGroups, group, connection);
    for (const ticket of purchase.tickets) await storeTicket(ticket, groupId, connection);
    return groupId;
  });
  tellOfChange();
  return id;
}

/** Has views ask anew. */
function tellOfChange(): void {
  eventBusFire('TableReplacedEvent', ticketGroups.name);
}

/** Removes all that is stored of a purchase but what the traveller calls it. */
export async function removeTicketGroup(purchase: Purchase): Promise<void> {
  await remove(ticketGroups, copiesOf(purchase));
  tellOfChange();
}

/** Only a purchase whose tickets have no number yet needs its transaction to be told from others. */
function copiesOf(purchase: Purchase): Wanted<TicketGroupRow> {
  const { transactionNo, ...ticket } = purchaseNumbers(purchase);
  return { userId: purchase.userId, ...ticket, ...(ticket.ticketNo === 0 && { transactionNo }) };
}

async function storeTicket(ticket: Ticket, groupId: number, connection: Connection): Promise<void> {
  const ticketId = await save(tickets, rowOfTicket(ticket, groupId), connection);
  for (const section of ticket.sections) {
    const sectionId = await save(ticketSections, { ...section, ticketId }, connection);
    for (const seat of section.seats) await save(ticketSeats, { ...seat, sectionId }, connection);
  }
  for (const traveler of ticket.travelers) await save(ticketTravelers, { ...traveler, ticketId }, connection);
}

/** All that the traveller may look for, in lower case: stations with and without their accents, trains and the number. */
async function searchText(purchase: Purchase): Promise<string> {
  const directory = await stationDirectory();
  const sections = purchase.tickets.flatMap((ticket) => ticket.sections);
  const { ticketSeries, ticketNo } = purchaseNumbers(purchase);
  return [
    ...sections.flatMap(({ stationFromCode, stationToCode, trainCategory, trainName, trainNo }) => [
      ...[stationFromCode, stationToCode]
        .map(directory.find)
        .flatMap((station) => [station?.name, station?.slug]),
      trainCategory,
      trainName,
      trainNo,
    ]),
    ticketSeries,
    ticketNo,
  ]
    .join('')
    .toLowerCase();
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
      }))
      .filter((group) => group.tickets.length > 0);
  });
}

/** The purchase that has these numbers. */
export async function findTicketGroup(
  userId: number,
  numbers: PurchaseNumbers,
): Promise<TicketGroup | undefined> {
  const [group] = await findTicketGroups({ userId, ...numbers });
  return group;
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
          stops: [],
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

/** Keeps what the traveller calls a purchase; "" gives it its usual name again. */
export async function describeTicketGroup(
  { tickets }: Pick<TicketGroup, 'tickets'>,
  description: string,
): Promise<void> {
  const numbers = purchaseNumbers({ tickets });
  await database.transaction(async (connection) => {
    await remove(ticketDescriptions, numbers, connection);
    if (description !== '') await save(ticketDescriptions, { ...numbers, description }, connection);
  });
  tellOfChange();
}
