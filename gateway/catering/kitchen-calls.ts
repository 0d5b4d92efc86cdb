import { Hono } from 'hono';
import * as v from 'valibot';
import { refuseUnreadable } from '../refuse-unreadable.ts';
import { kitchenPage, orderPage, trainPage } from './kitchen-page.ts';
import { findKitchen, type Kitchens } from './kitchens.ts';
import { type Orders, priceOf } from './orders.ts';

const move = v.object({
  state: v.picklist(['accepted', 'delayed', 'question', 'delivered', 'declined']),
  message: v.optional(v.string(), ''),
});

const change = v.union([
  v.object({ kitchen: v.picklist(['open', 'close']) }),
  v.object({ dish: v.pipe(v.string(), v.toNumber()) }),
]);

/** Opens the kitchens to anybody: as pages, and as JSON for tests. */
export function kitchenCalls(kitchens: Kitchens, orders: Orders) {
  return new Hono()
    .get('/', (c) => {
      c.header('Refresh', '5');
      return c.html(kitchenPage(orders.all(), [...kitchens.values()]));
    })
    .get('/json', (c) =>
      c.json(
        orders.all().map((order) => ({
          id: order.id,
          carriage: order.carriage,
          seat: order.seat,
          price: priceOf(order),
          meals: order.meals.map(({ dish, count, note }) => ({ id: dish.id, count, note })),
          statuses: order.statuses,
        })),
      ),
    )
    .get('/orders/:id{\\d+}', (c) => {
      const order = orders.all().find(({ id }) => id === Number(c.req.param('id')));
      return order ? c.html(orderPage(order)) : c.notFound();
    })
    .post('/orders/:id{\\d+}', async (c) => {
      const order = orders.all().find(({ id }) => id === Number(c.req.param('id')));
      const { state, message } = v.parse(move, await c.req.parseBody());
      if (!order) return c.notFound();
      orders.move(order, state, message);
      return c.redirect('/stand-in/kitchen', 303);
    })
    .get('/trains/:id{\\d+}', (c) => {
      const kitchen = findKitchen(kitchens, Number(c.req.param('id')));
      return kitchen ? c.html(trainPage(kitchen)) : c.notFound();
    })
    .post('/trains/:id{\\d+}', async (c) => {
      const kitchen = findKitchen(kitchens, Number(c.req.param('id')));
      const wanted = v.parse(change, await c.req.parseBody());
      if (!kitchen) return c.notFound();
      if ('kitchen' in wanted) kitchen.isOpen = wanted.kitchen === 'open';
      else if (!kitchen.soldOut.delete(wanted.dish)) kitchen.soldOut.add(wanted.dish);
      return c.redirect(c.req.path, 303);
    })
    .onError(refuseUnreadable);
}
