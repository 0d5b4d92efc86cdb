import { eventBusFire } from '#core/event-bus';
import { logException } from '#core/reports/log';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { plainWords } from '#records/stations/fold-text';
import { isReturned, type Ticket } from '#records/tickets/ticket';
import {
  isBound,
  namesPurchase,
  namesTicket,
  type PurchaseNumbers,
  purchaseKey,
  purchaseNumbers,
  type TicketChange,
  type TicketGroup,
  viewTickets,
} from '#records/tickets/ticket-group';
import type { Table } from './columns';
import { allOf, anyOf, type Condition, type Wanted, where } from './conditions';
import { database } from './connection/database';
import type { Connection, Row } from './connection/sqlite-connection';
import { type StationDirectory, stationDirectory } from './station-directory';
import { conditionOf, find, remove, save } from './table';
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
  const copies = copiesOf(purchase.userId, numbers);
  const directory = await stationDirectory();
  const id = await database.transaction(async (connection) => {
    const [[named], [former], [last]] = await Promise.all([
      find(ticketDescriptions, samePurchase(ticketDescriptions, numbers), connection),
      find(ticketGroups, copies, connection),
      connection.select(lastIds),
    ]);
    const groupId = former?.id ?? Number(last?.groupId) + 1;
    const group: TicketGroupRow = {
      id: groupId,
      userId: purchase.userId,
      ...numbers,
      ...listColumnsOf(purchase),
      search: searchText(purchase, named?.description, directory),
      outdated: former?.outdated === 'exchange' ? 'exchange' : undefined,
      exchangeRefusal: former?.exchangeRefusal,
      replacement: former?.replacement,
    };
    // They are carried out in this order, and none waits until the one before it has been answered.
    await Promise.all([
      named && save(ticketDescriptions, { ...named, ...numbers }, connection),
      remove(ticketGroups, copies, connection),
      save(ticketGroups, group, connection),
      ...saveTickets(purchase.tickets, groupId, last, connection),
    ]);
    return groupId;
  });
  tellOfChange();
  return id;
}

const lastIds = `SELECT
  (SELECT ifnull(max(id), 0) FROM TicketGroup) AS groupId,
  (SELECT ifnull(max(id), 0) FROM Ticket) AS ticketId,
  (SELECT ifnull(max(id), 0) FROM TicketSection) AS sectionId`;

function saveTickets(
  bought: readonly Ticket[],
  groupId: number,
  last: Row | undefined,
  connection: Connection,
): Promise<unknown>[] {
  let [ticketId, sectionId] = [Number(last?.ticketId), Number(last?.sectionId)];
  return bought.flatMap((ticket) => {
    ticketId += 1;
    return [
      save(tickets, { ...rowOfTicket(ticket, groupId), id: ticketId }, connection),
      ...ticket.sections.flatMap((section) => {
        sectionId += 1;
        return [
          save(ticketSections, { ...section, id: sectionId, ticketId }, connection),
          ...section.seats.map((seat) => save(ticketSeats, { ...seat, sectionId }, connection)),
        ];
      }),
      ...ticket.travelers.map((traveler) => save(ticketTravelers, { ...traveler, ticketId }, connection)),
    ];
  });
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
    await change(purchase.userId, numbers, () => ({ search }), connection);
  });
  tellOfChange();
}

/**
 * Notes that a purchase isn't as it is stored any more, or may not be. Storing it anew takes that away, but for an exchange:
 * that lasts until `endExchange`, whatever else is changed meanwhile. A new name doesn’t hide that it may have been returned.
 */
export async function markOutdated(
  userId: number,
  numbers: PurchaseNumbers,
  outdated: TicketChange,
): Promise<void> {
  await changeStored(userId, numbers, (group) => ({
    outdated: isBound(group) && outdated !== 'exchange' ? group.outdated : outdated,
  }));
}

/** A purchase is no longer being exchanged, and is as it was stored last. */
export async function endExchange(userId: number, numbers: PurchaseNumbers): Promise<void> {
  await changeStored(userId, numbers, ({ outdated }) => ({
    outdated: outdated === 'exchange' ? undefined : outdated,
  }));
}

/** Keeps why a purchase wasn't taken back for another one, and for which. */
export async function keepExchangeRefusal(
  userId: number,
  numbers: PurchaseNumbers,
  exchangeRefusal: string,
  replacement: number,
): Promise<void> {
  await changeStored(userId, numbers, () => ({ exchangeRefusal, replacement }));
}

type ChangesOf = (group: TicketGroupRow) => Partial<TicketGroupRow>;

async function changeStored(userId: number, numbers: PurchaseNumbers, changesOf: ChangesOf): Promise<void> {
  await database.transaction((connection) => change(userId, numbers, changesOf, connection));
  tellOfChange();
}

async function change(
  userId: number,
  numbers: PurchaseNumbers,
  changesOf: ChangesOf,
  connection: Connection,
): Promise<void> {
  const copies = await find(ticketGroups, copiesOf(userId, numbers), connection);
  for (const group of copies) await save(ticketGroups, { ...group, ...changesOf(group) }, connection);
}

/** What is stored of a purchase for the traveller. */
function copiesOf(userId: number, numbers: PurchaseNumbers): Condition {
  return allOf(where(ticketGroups, { userId }), samePurchase(ticketGroups, numbers));
}

/** Holds for the rows of a purchase, as `isSamePurchase` tells it. */
function samePurchase(table: Table<PurchaseNumbers>, numbers: PurchaseNumbers): Condition {
  const { transactionNo, ticketSeries, ticketNo } = numbers;
  const ofTransaction = transactionNo === 0 ? anyOf() : where(table, { transactionNo });
  if (!namesTicket(numbers)) return ofTransaction;
  const hasNoTicketNumber = anyOf(where(table, { ticketSeries: '' }), where(table, { ticketNo: 0 }));
  return anyOf(where(table, { ticketSeries, ticketNo }), allOf(ofTransaction, hasNoTicketNumber));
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

/**
 * All that the traveller may look for: stations, trains, the numbers of the tickets, the name that a season ticket was sold by,
 * whose it is, and their own name for it.
 */
function searchText({ tickets }: Purchase, description = '', directory: StationDirectory): string {
  const texts = tickets.flatMap(({ variant, offerName, travelerName, ticketSeries, ticketNo, sections }) => [
    variant === 'season' && `${offerName} ${travelerName}`,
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
  const isWanted = conditionOf(ticketGroups, wanted);
  return database.read(async (connection) => {
    const [groups, descriptions, ticketsOf] = await Promise.all([
      find(ticketGroups, isWanted, connection),
      find(ticketDescriptions, {}, connection),
      findTickets(isWanted, connection),
    ]);
    const described = new Map(descriptions.map((row) => [purchaseKey(row), row.description]));
    return groups
      .map((group) => ({
        id: group.id,
        userId: group.userId,
        tickets: ticketsOf(group),
        description: described.get(purchaseKey(group)),
        outdated: group.outdated,
        exchangeRefusal: group.exchangeRefusal,
        replacement: group.replacement,
      }))
      .filter((group) => group.tickets.length > 0);
  });
}

/** The purchase that has these numbers. */
export async function findTicketGroup(
  userId: number,
  numbers: PurchaseNumbers,
): Promise<TicketGroup | undefined> {
  if (!namesPurchase(numbers)) return undefined;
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

async function findTickets(isWanted: Condition, connection: Connection) {
  const isOfGroup = childOf('groupId', ticketGroups, isWanted);
  const isOfTicket = childOf('ticketId', tickets, isOfGroup);
  const isOfSection = childOf('sectionId', ticketSections, isOfTicket);
  const [rows, travelers, sections, seats] = await Promise.all([
    find(tickets, isOfGroup, connection),
    find(ticketTravelers, isOfTicket, connection),
    find(ticketSections, isOfTicket, connection),
    find(ticketSeats, isOfSection, connection),
  ]);

  const ticketsOf = childrenBy('groupId', rows);
  const travelersOf = childrenBy('ticketId', travelers);
  const sectionsOf = childrenBy('ticketId', sections);
  const seatsOf = childrenBy('sectionId', seats);
  return (group: Parent): Ticket[] =>
    ticketsOf(group).flatMap((row) => {
      try {
        const travelers = travelersOf(row).map(({ id, ticketId, ...traveler }) => traveler);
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

/** Holds for the rows whose parent, which they name in this field, is as wanted. */
function childOf(field: string, { name }: { readonly name: string }, { sql, bound }: Condition): Condition {
  return { sql: `${field} IN (SELECT id FROM ${name} WHERE ${sql})`, bound };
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
