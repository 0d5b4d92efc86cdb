import { beforeAll, expect, onTestFinished, test } from 'vitest';
import {
  type Accident,
  accidentAt,
  answerBy,
  answerTo,
  clearDevice,
  closing,
  endAccident,
  lastCall,
  lost,
  reopenApp,
} from '#test-accidents';
import { gateway } from '#test-gateway';

const anna = ['anna.nowak@example.com', 'Peron4-Tor7!'] as const;
const sam = ['sam.reed@example.com', 'Coach5-Seat61!'] as const;

const train = {
  kitchenId: 799998,
  number: 99998,
  name: 'TEST VXC',
  relation: 'Warszawa Centralna – Kraków Główny',
  paymentTypes: ['cash', 'card'] as ('cash' | 'card')[],
  carriage: '12',
  seat: '102',
  arrival: 1e12,
};
const soups = { id: 101, name: 'Soup', amount: '350 ml', price: 1999, count: 2, note: '' };
const meal = { train, paymentType: 'card', vatId: '', dishes: [soups] } as const;

let time = 0;
/** How often the app was opened. What an earlier run of it waits for never comes. */
let runs = 0;

async function openApp() {
  await reopenApp();
  runs += 1;
  const run = runs;
  const clock = {
    now: () => time,
    wait: async (milliseconds: number) => {
      time += milliseconds;
      await new Promise((resolve) => setTimeout(() => run === runs && resolve(undefined), 0));
    },
  };
  const { logIn } = await import('#core/session/session');
  const { placeOrder, settleOwnOrder } = await import('./place-order');
  const { ownSentOrder } = await import('./sent-orders');
  return {
    logIn,
    order: () => placeOrder({ ...meal, dishes: [...meal.dishes] }, clock),
    /** What the traveller has to believe once all is clear. */
    settle: async (): Promise<'ordered' | 'nothing ordered'> => {
      await settleOwnOrder(clock);
      await expect.poll(() => ownSentOrder()?.state ?? 'lost', { timeout: 5_000 }).toBe('lost');
      return ownSentOrder() ? 'nothing ordered' : 'ordered';
    },
    ownSentOrder,
  };
}

/** How many meals the kitchen has to cook. */
async function mealsToCook(): Promise<number> {
  const answer = await gateway.fetch(new Request('http://localhost/stand-in/kitchen/json'));
  return (await answer.json()).length;
}

/** Anna’s phone, and a kitchen that has nothing to do yet. */
async function beginAnew() {
  gateway.beginAnew();
  const app = await openApp();
  const { saveSession } = await import('#core/session/session-store');
  await saveSession({ sentOrders: '' });
  (await import('./sent-orders')).useSentOrders.setState({ sent: [] });
  await app.logIn(...anna);
  await (await import('./catering-service')).fetchKitchens([train.number]);
  return app;
}

beforeAll(clearDevice);

const done =
  (accident: Accident): Accident =>
  async (request, close) => {
    await answerTo(request);
    return accident(request, close);
  };
const answers =
  (body: unknown, status = 200) =>
  async () =>
    Response.json(body, { status });

/** The first call asks for the list, the second one orders. */
test.each<[string, Accident]>([
  ['is refused with a reason', answers({ error_message: 'The kitchen is closed.' })],
  ['is refused without one', answers(false)],
  ['is refused by its status', answers({ error_message: 'Not like this.' }, 422)],
  ['is cut before the kitchen has seen it', lost],
  ['is cut after it was written down', done(lost)],
  ['is cut before, and the network is gone', lastCall],
  ['is cut after, and the network is gone', done(lastCall)],
  ['is answered with nonsense', answers('soup')],
  ['is answered with nonsense after it was written down', done(answers({ result: 'soup' }))],
  ['breaks the service', answers({ message: 'Oh no' }, 500)],
  ['breaks the service after it was written down', done(answers({ message: 'Oh no' }, 500))],
  ['is the last before the app is closed', closing],
  ['is written down, and the app is closed', done(closing)],
])('one soup for one order when the call %s', async (_, accident) => {
  for (const call of [1, 2, 3]) {
    let app = await beginAnew();
    const closed = accidentAt(call, accident);
    const told = await Promise.race([app.order().catch(() => 'refused'), closed]);
    // A second tap orders nothing.
    if (told === 'sent') await app.order();
    endAccident();
    if (told === undefined) app = await openApp();
    const believed = told === 'sent' || app.ownSentOrder() ? await app.settle() : 'nothing ordered';
    expect([call, believed, await mealsToCook()]).toEqual([call, believed, believed === 'ordered' ? 1 : 0]);
    if (believed === 'ordered') continue;
    await app.order();
    expect([call, await mealsToCook()]).toEqual([call, 1]);
  }
});

test('a kitchen that doesn’t list where a meal goes has it all the same', async () => {
  const app = await beginAnew();
  onTestFinished(() => answerBy(gateway.fetch));
  answerBy(async (request) => {
    const answer = await gateway.fetch(request);
    if (!request.url.includes('/order_list/')) return answer;
    const orders: object[] = await answer.json();
    return Response.json(orders.map((order) => ({ ...order, carNo: null, placeNo: null })));
  });
  accidentAt(2, done(lost));
  await app.order();
  endAccident();
  expect(await app.settle()).toBe('ordered');
});

test('that a meal was never ordered is told until the train has arrived', async () => {
  const app = await beginAnew();
  accidentAt(2, lost);
  await app.order();
  endAccident();
  expect(await app.settle()).toBe('nothing ordered');
  time = train.arrival + 1;
  await app.settle();
  // Whoever settled it first may still be about to look at the time.
  await expect.poll(app.ownSentOrder, { timeout: 5_000 }).toBeUndefined();
  time = 0;
});

test('whoever logs in meanwhile neither sees the order nor is held up by it', async () => {
  const app = await beginAnew();
  accidentAt(2, done(lost));
  await app.order();
  endAccident();
  await app.logIn(...sam);
  expect(app.ownSentOrder()).toBeUndefined();
  await app.order();
  expect(await app.settle()).toBe('ordered');
  await app.logIn(...anna);
  expect(app.ownSentOrder()).toBeDefined();
  expect(await app.settle()).toBe('ordered');
  expect(await mealsToCook()).toBe(2);
});
