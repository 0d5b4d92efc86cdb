import { expect, test, vi } from 'vitest';
import { beginCart } from '#catering/kitchen/cart';
import { useNavigation } from '#core/navigation/screens';
import { useSession } from '#core/session/session-store';
import { cartFor, openMenu } from './open-menu';

const hour = 3_600_000;
const train = {
  kitchenId: 71008,
  number: 1008,
  name: 'VXA 1008 Latarnik',
  relation: 'Gdynia Główna – Kraków Główny',
  paymentTypes: ['card' as const],
  carriage: '12',
  seat: '61',
  arrival: 0,
};

const history = {
  state: { depth: 0 },
  pushState: (state: { depth: number }) => {
    history.state = state;
  },
  go: (entries: number) => {
    history.state = { depth: history.state.depth + entries };
    dispatchEvent(new Event('popstate'));
  },
};

test.each([
  ['waits for them while their train is late', -hour, '61'],
  ['doesn’t go to their old seat in the same train of the next day', -20 * hour, '84'],
])('what a traveller had in the basket when their session ended %s', async (_case, untilArrival, seat) => {
  vi.stubGlobal('history', history);
  vi.stubGlobal('location', { pathname: '/buy' });
  useSession.setState({ userId: 7 });
  const menu = openMenu(beginCart({ train: { ...train, arrival: Date.now() + untilArrival } }));
  useNavigation.getState().screens.at(-1)?.draw();
  useSession.setState({ userId: 0 });
  await menu;
  useSession.setState({ userId: 7 });
  const listed = { ...train, seat: '84', arrival: Date.now() + 2 * hour };
  expect(cartFor(listed).getState().train.seat).toBe(seat);
});
