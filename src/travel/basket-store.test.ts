import { beforeEach, expect, test } from 'vitest';
import { saveSession } from '#core/session/session-store';
import { changeTravel } from './basket';
import { beginBasket } from './basket-store';
import { updatePassenger } from './change-travel';
import { newInternationalPassenger, newPassenger } from './party/passenger';

const store = beginBasket();
const chosen = changeTravel({ ...store.getState(), showsConditions: true }, 'there', (travel) => ({
  ...updatePassenger(travel, 0, { ...travel.passengers[0], firstName: 'Anna' } as never),
  profileName: 'Do Oli',
  travelerName: 'Ewa Lis',
}));

/** What somebody finds in the basket: whether it was begun, and for whom. */
function found() {
  const { showsConditions, journey } = store.getState();
  const { passengers, profileName, travelerName } = journey.outbound;
  return { isBegun: showsConditions, names: [passengers[0]?.firstName, profileName, travelerName] };
}

beforeEach(async () => {
  await saveSession({ userId: 1001, lastSessionUserId: 1001 });
  store.setState(chosen, true);
});

test.each([
  {
    who: 'a traveller whose session has ended',
    is: { userId: 0 },
    finds: { isBegun: true, names: ['Anna', 'Do Oli', 'Ewa Lis'] },
  },
  {
    who: 'whoever comes after a logout',
    is: { userId: 0, lastSessionUserId: 0 },
    finds: { isBegun: false, names: ['', undefined, ''] },
  },
  {
    who: 'somebody else who logs in',
    is: { userId: 1002, lastSessionUserId: 1002 },
    finds: { isBegun: true, names: ['', undefined, ''] },
  },
])('$who finds $finds', async ({ is, finds }) => {
  await saveSession(is);
  expect(found()).toEqual(finds);
});

test('who logs in goes on with what they have put together', async () => {
  await saveSession({ userId: 0, lastSessionUserId: 0 });
  store.setState(chosen, true);
  await saveSession({ userId: 1001, lastSessionUserId: 1001 });
  expect(store.getState()).toBe(chosen);
});

test('somebody else doesn’t find the ticket of who looks after a child abroad', async () => {
  const carerTicket = { carerTicketSeries: 'AB', carerTicketNumber: 1234567 };
  const child = { ...newInternationalPassenger('child', undefined), ...carerTicket };
  const passengers = [child, { ...newPassenger('child', undefined), abroad: child }];
  store.setState(changeTravel(chosen, 'there', (travel) => ({ ...travel, passengers }) as never));
  await saveSession({ userId: 1002, lastSessionUserId: 1002 });
  expect(JSON.stringify(store.getState())).not.toMatch(/AB|1234567/);
});

test('somebody else doesn’t find for which railway company anybody works', async () => {
  const worker = { ...newPassenger('adult', undefined), railwayCompany: { code: 1234567, name: 'AB' } };
  const passengers = [worker, { ...newInternationalPassenger('adult', undefined), atHome: worker }];
  store.setState(changeTravel(chosen, 'there', (travel) => ({ ...travel, passengers }) as never));
  await saveSession({ userId: 1002, lastSessionUserId: 1002 });
  expect(JSON.stringify(store.getState())).not.toMatch(/AB|1234567/);
});
