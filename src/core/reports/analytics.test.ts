import { expect, test } from 'vitest';
import { eventBusFire } from '#core/event-bus';
import { requestsTo } from '#test-device';
import { startAnalytics } from './analytics';

const outward = {
  id: 7,
  stationFrom: 'Warszawa Centralna',
  stationTo: 'Gdynia Główna',
  price: 6_900,
  discounted: 1,
  carriers: [1, 2],
  offer: { id: 12, name: 'Bilet Rodzinny' },
  trains: [
    { category: 'VXA', number: 5100 },
    { category: 'VXD', number: 81 },
  ],
};
const back = { ...outward, id: 8, price: undefined, offer: undefined, carriers: [] };

test('the analytics service is told of a login, a chosen connection and a purchase there and back', async () => {
  startAnalytics();
  eventBusFire('SessionStartedEvent');
  eventBusFire('AnalyticsSelectConnectionEvent', outward);
  eventBusFire('AnalyticsPurchaseEvent', { outward, back });
  await expect.poll(() => requestsTo('/reports/events').length).toBe(3);

  const events = await Promise.all(requestsTo('/reports/events').map((sent) => sent.json()));
  const { stationFrom, stationTo } = outward;
  const item = { currency: 'PLN', quantity: 1, discount: 1 };
  expect(events).toMatchObject([
    { event: 'login', parameters: {} },
    { event: 'SelectConnection', parameters: { stationFrom, stationTo, trainId: 'VXA 5100, VXD 81, ' } },
    {
      event: 'purchase',
      parameters: {
        currency: 'PLN',
        value: 69,
        items: [
          { ...item, item_id: '12', item_name: 'Bilet Rodzinny', item_brand: '[1, 2]', price: 69 },
          { ...item, item_name: '', item_brand: '[]', price: 0 },
        ],
      },
    },
  ]);
  expect(events[2].parameters.items[1]).not.toHaveProperty('item_id');
});
