import { beforeAll, expect, test, vi } from 'vitest';
import { fetchKitchens, fetchOrders, type OrderRequest, sendOrder } from '#catering/kitchen/catering-service';
import { askOrders } from '#catering/kitchen/orders';
import { useBanner } from '#core/navigation/banner';
import { updateFlags } from '#core/operator/feature-flags';
import { logIn } from '#core/session/session';
import { storeUserSetting } from '#core/settings';
import { setLanguage } from '#core/texts/translations';
import { requestsTo } from '../../test-device';
import { gateway } from '../../test-gateway';
import { followOrders } from './follow-orders';

const shown: string[] = [];
const registration = { showNotification: async (title: string) => void shown.push(title) };
const serviceWorker = Object.assign(new EventTarget(), {
  getRegistration: async () => registration,
  ready: Promise.resolve(registration),
});
vi.stubGlobal('navigator', Object.assign(Object.create(navigator), { serviceWorker }));

const soup: OrderRequest = {
  kitchenId: 799998,
  paymentType: 'card',
  carriage: '12',
  seat: '102',
  vatId: '',
  dishes: [{ id: 101, count: 2, note: '' }],
};

async function cook(state: string): Promise<void> {
  const [order] = await fetchOrders();
  const body = new URLSearchParams({ state, message: '' });
  const address = `http://localhost/stand-in/kitchen/orders/${order?.id}`;
  await gateway.fetch(new Request(address, { method: 'POST', body }));
  await askOrders();
}

/** The texts of the rooms are only loaded with the first notification, which takes a busy machine a while. */
const soon = (check: () => void) => vi.waitFor(check, { timeout: 10_000 });

beforeAll(async () => {
  await setLanguage('en');
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
  await storeUserSetting('notifications', true);
  await fetchKitchens([99998]);
});

test('a meal is followed for whoever has ordered it, and each of its states is told once', async () => {
  await sendOrder(soup);
  await cook('accepted');
  followOrders();
  await soon(() => expect(useBanner.getState().room).toBe('OrderBanner'));
  // What there was before the app was opened stands in the banner.
  expect(shown).toEqual([]);
  await cook('delayed');
  await soon(() => expect(shown).toEqual(['Your order: A little late']));

  await setLanguage('de');
  await soon(() => expect(requestsTo('/bruh').at(-1)?.url).toContain('/de/'));
  await cook('delivered');
  await soon(() => expect(shown).toEqual(['Your order: A little late', 'Deine Bestellung: Geliefert']));

  // The kitchen has accepted this one before the app has seen it in the list.
  await sendOrder(soup);
  await cook('accepted');
  await soon(() => expect(shown.slice(2)).toEqual(['Deine Bestellung: Angenommen']));

  await logIn('sam.reed@example.com', 'Coach5-Seat61!');
  expect(useBanner.getState().room).toBeUndefined();
  await soon(() => expect(requestsTo('/bruh').at(-1)?.url).toContain('sam.reed'));
  expect(requestsTo('/bruh').filter(({ url }) => url.includes('anna')).length).toBeGreaterThan(0);
  expect(useBanner.getState().room).toBeUndefined();

  // As at a start that remembers the meals as switched off.
  const options = { path: '/gateway/zlm/options/vantu', times: 1 };
  gateway.faults.add({ ...options, body: { options: ['pdfTicketEnabled'] } });
  await updateFlags();
  await sendOrder(soup);
  gateway.faults.add({ ...options, body: { options: ['mGastrelEnabled'] } });
  await updateFlags();
  await soon(() => expect(useBanner.getState().room).toBe('OrderBanner'));
});
