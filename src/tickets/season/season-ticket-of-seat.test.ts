import { beforeEach, expect, test } from 'vitest';
import { logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { fetchTables } from '#store/fetch-tables';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { stations } from '#store/tables/station-table';
import { findTicketGroups, removeTicketGroup } from '#store/ticket-store';
import { isSeat } from '#tickets/ticket-rules';
import { updateTickets } from '#tickets/update/update-tickets';
import { gateway } from '../../test-gateway';
import { exampleSeasonTicket } from './example-season-ticket';
import { seasonTicketOfSeat, withSeasonOffer } from './season-ticket-of-seat';

const path = '/gateway/*Sprzedaz';

beforeEach(async () => {
  gateway.beginAnew({ hasTickets: true });
  await fetchTables([stations, seasonOffers]);
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  await updateTickets({ kind: 'journeys' }, { isForced: true });
});

/** A seat of which only itself lies on the phone. */
async function findSeat() {
  const stored = await findTicketGroups({ userId: session().userId });
  for (const purchase of stored) {
    if (purchase.tickets.some(({ variant }) => variant === 'season')) await removeTicketGroup(purchase);
  }
  const seat = stored.flatMap(({ tickets }) => tickets).find(isSeat);
  if (!seat) throw new Error('Anna has a seat for her season ticket');
  return seat;
}

test('the season ticket of a seat is fetched once, and then lies on the phone', async () => {
  const seat = await findSeat();
  const { parentTicketSeries: ticketSeries, parentTicketNo: ticketNo } = seat;
  const expected = { ticket: { variant: 'season', ticketSeries, ticketNo }, offer: { code: 43 } };
  expect(await seasonTicketOfSeat(seat)).toMatchObject(expected);
  gateway.faults.add({ path, drop: true });
  expect(await seasonTicketOfSeat(seat)).toMatchObject(expected);
});

test('a season ticket that can’t be asked for is told as that', async () => {
  const seat = await findSeat();
  gateway.faults.add({ path, metoda: 'pobierzBilet', drop: true });
  await expect(seasonTicketOfSeat(seat)).rejects.toBe(t('seasonTicketNotLoaded'));
});

test('a season ticket that the traveller no longer has isn’t asked for in vain', async () => {
  const seat = await findSeat();
  gateway.faults.add({ path, metoda: 'pobierzBilet', body: { bledy: [], bilety: [] } });
  expect(await seasonTicketOfSeat(seat)).toBeUndefined();
});

test('a season ticket that names no offer is the operator’s card', async () => {
  const { ticket } = exampleSeasonTicket({}, { ofertaKod: 0 });
  expect(await withSeasonOffer(ticket)).toMatchObject({ offer: { code: 9999 } });
});
