/*
 * Drives addDocument against the test gateway and the ticket store, and compares what it tells
 * with what the account holds after a forced update. The two tests with a loop let an accident
 * befall the first gateway call, then the second and so on, each time from a fresh start, until a
 * run ends in which the accident found no call to strike. That way no step of addDocument has to
 * be named here. The other tests make their calls in plain order and look at the result through
 * held().
 */
import { beforeEach, expect, test } from 'vitest';
import { logIn } from '#core/session/session';
import { session } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { formatApiDay, now } from '#core/time/warsaw-time';
import { fetchTables } from '#store/fetch-tables';
import { stations } from '#store/tables/station-table';
import { findTicketGroups, removeTicketGroup } from '#store/ticket-store';
import { type Accident, accidentAt, answerTo, endAccident, lastCall, lost } from '#test-accidents';
import { gateway } from '#test-gateway';
import { updateTickets } from '#tickets/update/update-tickets';
import { addDocument } from './add-document';

const anna = ['anna.nowak@example.com', 'Peron4-Tor7!'] as const;
const sam = ['sam.reed@example.com', 'Coach5-Seat61!'] as const;

/**
 * The wallet keeps this card under 42910835, the digits of the code without its letters, and the
 * card test below expects that number.
 */
const card = { typDokumentu: 5, kodDokumentu: 'KK42910835' };

function ticket(numerDokumentu: string) {
  const dataSprzedazy = formatApiDay(now());
  return { typDokumentu: 1, seriaDokumentu: 'AB', numerDokumentu, dataSprzedazy };
}

/**
 * The loops call this in each pass, as beforeEach runs once for a whole test. The search names no
 * user, so what Sam held goes as well as what Anna held.
 */
async function beginAnew(): Promise<void> {
  gateway.beginAnew();
  for (const purchase of await findTicketGroups({})) await removeTicketGroup(purchase);
  await logIn(...anna);
}

beforeEach(async () => {
  await fetchTables([stations]);
  await beginAnew();
});

/** The numbers of what the account holds, once the wallet has been updated. */
async function held(): Promise<readonly (number | undefined)[]> {
  // One may still be running that has begun without a network.
  await updateTickets({ kind: 'seasonTickets' }, { isForced: true });
  await updateTickets({ kind: 'seasonTickets' }, { isForced: true });
  // The user is read after the updates, so this is the wallet of whoever is logged in by now. The
  // tests that switch to Sam rely on it.
  const purchases = await findTicketGroups({ userId: session().userId });
  return purchases.map(({ tickets }) => tickets[0]?.ticketNo);
}

/**
 * Answers without passing the request on, so the gateway carries nothing out.
 */
const refused: Accident = async () => Response.json({ bledy: [{ kod: 9, typ: 0, opisy: [] }] });
/**
 * Lets the gateway do its work first and loses only the answer: the account may have changed
 * although the caller sees a failure.
 */
const cutAfterwards: Accident = async (request, close) => {
  await answerTo(request);
  return lost(request, close);
};
const lastAnswerLost: Accident = async (request, close) => {
  await answerTo(request);
  return lastCall(request, close);
};

const good = ticket('12345678');
const cancelled = ticket('40404040');

test.each([
  ['is refused', refused],
  ['is cut before the gateway has seen it', lost],
  ['is cut after it was carried out', cutAfterwards],
  ['is cut, and the network is gone', lastCall],
  ['is carried out, and the network is gone', lastAnswerLost],
])('the traveller learns what their account holds when a call %s', async (_, accident) => {
  for (const [wanted, usual] of [[good, 'added'] as const, [cancelled, 'not added'] as const]) {
    for (let call = 1, isOver = false; !isOver; call += 1) {
      await beginAnew();
      // Set only after beginAnew, so that call 1 is the first one addDocument makes, not one of
      // the login.
      void accidentAt(call, accident);
      const told = await addDocument(wanted).catch(() => 'not added');
      // The accident has to end before held() is asked, as that needs the gateway itself.
      isOver = !endAccident();
      const isHeld = (await held()).length > 0;
      if (isOver) expect(told).toBe(usual);
      // A definite answer has to match the account. When call 1 is lost, for example, findDocument
      // fails, told is 'not added', and nothing may be held. The call stands in the arrays so that
      // a failed comparison shows it.
      if (told !== 'unknown') expect([call, told]).toEqual([call, isHeld ? 'added' : 'not added']);
      // Only where the ticket couldn't be asked for does nobody know.
      else expect(call).toBeGreaterThan(accident === lastCall || accident === lastAnswerLost ? 1 : 2);
    }
  }
});

test('whoever logs in meanwhile doesn’t get the ticket', async () => {
  for (let call = 1, isOver = false; !isOver; call += 1) {
    await beginAnew();
    // The call succeeds, and only the session changes before addDocument gets the answer. Its
    // isTheirs checks have to notice that.
    void accidentAt(call, async (request) => {
      const response = await answerTo(request);
      await logIn(...sam);
      return response;
    });
    await addDocument(good).catch(() => undefined);
    isOver = !endAccident();
    // In the last pass nobody has switched, so Anna is still logged in and rightly holds the
    // ticket.
    if (!isOver) expect(await held()).toEqual([]);
  }
});

test('a card is found by its code, and added twice it is there once', async () => {
  expect(await addDocument(card)).toBe('added');
  expect(await addDocument(card)).toBe('added');
  expect(await held()).toEqual([42910835]);
});

test('a ticket that was there before stays when it can’t be read again', async () => {
  await addDocument(good);
  const body = { bledy: [{ kod: 9, typ: 0, opisy: [] }] };
  // The fault is spent on the one renewal in the second addDocument, so held() can read the ticket
  // again. As the ticket was in the store before, addDocument doesn't take it back.
  gateway.faults.add({ path: '/gateway/*Sprzedaz', metoda: 'pobierzBilet', times: 1, body });
  await expect(addDocument(good)).rejects.toMatchObject({ kind: 'service' });
  expect(await held()).toEqual([12345678]);
});

test('nothing is added that nobody has sold, that isn’t unique, or that lies in another account', async () => {
  // findDocument throws the translated text itself and no Error, so these two compare with toBe.
  await expect(addDocument(ticket('7'))).rejects.toBe(t('seasonTicketNotFound'));
  await expect(addDocument(ticket('22222222'))).rejects.toBe(t('seasonTicketNotUnique'));
  await addDocument(good);
  await logIn(...sam);
  await expect(addDocument(good)).rejects.toMatchObject({ kind: 'service' });
  expect(await held()).toEqual([]);
});
