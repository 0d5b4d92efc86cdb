import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { createGateway, type Gateway } from '../app.ts';
import { appRequest } from '../test-request.ts';
import { anna, logIn } from '../test-travellers.ts';

const [testTrain, cardOnly] = [99998, 3003];
const order = {
  train_id: Number(`7${testTrain}`),
  payment_type: 'Card',
  carNo: '14',
  placeNo: '102',
  items: [{ id: 101, count: 2, note: 'Without cream' }],
  receipt_NIP: '',
};

let gateway: Gateway;
let Authorization = '';

async function ask(path: string, body?: object, language = 'EN') {
  const request = appRequest(`/gateway/gastrel${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { Authorization, 'Accept-Language': language, 'Content-Type': 'application/json' },
    ...(body && { body: JSON.stringify(body) }),
  });
  return (await gateway.fetch(request)).json();
}

/** Does what the cook does on the page of the kitchen. */
async function cook(path: string, form: Record<string, string>) {
  const body = new URLSearchParams(form);
  await gateway.fetch(appRequest(`/stand-in/kitchen/${path}`, { method: 'POST', body }));
}

const list = (language = 'en', header?: string) =>
  ask(`/order_list/${language}/${anna.username}/bruh`, undefined, header);

beforeEach(async () => {
  // A train with a kitchen is under way, and is paid by card only.
  vi.setSystemTime('2027-01-15T09:00:00Z');
  gateway = createGateway();
  const { answer } = await logIn(gateway, anna);
  Authorization = `Bearer ${answer.access_token}`;
  await ask(`/train/${testTrain},${cardOnly},1`);
});

afterEach(() => void vi.useRealTimers());

test('an order is accepted, then delivered, and the traveller says that it has come', async () => {
  expect(await ask(`/order/${anna.username}/bruh`, order)).toBe(true);
  const stateAfter = async (seconds: number) => {
    vi.setSystemTime(Date.now() + 1000 * seconds);
    return (await list())[0].status.map(({ name }: { name: string }) => name);
  };
  expect(await stateAfter(0)).toEqual(['Waiting']);
  expect(await stateAfter(10)).toEqual(['Accepted', 'Waiting']);
  expect(await stateAfter(120)).toEqual(['Processed', 'Accepted', 'Waiting']);
  const [{ status, price, items }] = await list();
  expect([price, items[0].order_count]).toEqual([39.98, 2]);
  expect(await ask(`/order_confirm/${anna.username}/bruh/${status[0].id}/y`)).toBe(true);
  expect(await ask(`/order_confirm/${anna.username}/bruh/${status[0].id}/n`)).toMatchObject({
    error_message: /./,
  });
  expect((await list())[0].status[0]).toMatchObject({ status_flow_interaction: 'Y' });
});

test('what the cook does counts, and the order no longer moves by itself', async () => {
  await ask(`/order/${anna.username}/bruh`, order);
  const [{ order_id }] = await list();
  await cook(`orders/${order_id}`, { state: 'question', message: 'Would cucumber soup do?' });
  vi.setSystemTime(Date.now() + 600_000);
  expect((await list('en', 'UA'))[0].status[0]).toMatchObject({
    name: 'Запитання з кухні',
    message: 'Would cucumber soup do?',
    interaction_required: true,
  });
});

const onTrain = { ...order, train_id: Number(`7${cardOnly}`) };

test.each<[string, object, unknown]>([
  ['eleven of one dish', { items: [{ id: 101, count: 11, note: '' }] }, /up to 10/],
  ['eleven of one dish on two lines', { items: Array(11).fill({ id: 101, count: 1, note: '' }) }, /up to 10/],
  ['19,99 zł', { items: [{ id: 101, count: 1, note: '' }] }, /at least 20\szł/],
  ['a carriage that the train doesn’t have', { carNo: '99' }, /no carriage 99/],
  ['cash where there is no till', { payment_type: 'Cash' }, false],
])('nobody cooks for %s', async (_, changed, refusal) => {
  const answer = await ask(`/order/${anna.username}/bruh`, { ...onTrain, ...changed });
  if (refusal === false) expect(answer).toBe(false);
  else expect(answer.error_message).toMatch(refusal as RegExp);
  expect(await list()).toEqual([]);
});

test('a dish that is sold out, a closed kitchen and somebody else’s orders are refused', async () => {
  await cook(`trains/${order.train_id}`, { dish: '101' });
  expect((await ask(`/order/${anna.username}/bruh`, order)).error_message).toMatch('Tomato soup');
  await cook(`trains/${order.train_id}`, { kitchen: 'close' });
  expect((await ask(`/menu/en/${order.train_id}`)).error_message).toMatch('closed');
  expect((await ask('/order_list/en/sam.reed@example.com/bruh')).error_message).toMatch('another account');
});
