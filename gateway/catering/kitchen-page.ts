import { html } from 'hono/html';
import { timeText } from '../sale/time-text.ts';
import { webPage } from '../web-content/web-page.ts';
import type { Kitchen } from './kitchens.ts';
import { categories } from './menu.ts';
import { type Order, type OrderState, priceOf, type Status } from './orders.ts';

const amountText = (amount: number) => `${(amount / 100).toFixed(2)}\u00a0zł`;

/** Shows what the kitchens have to cook to anybody, and lets them be the cook. It is loaded anew all the time, so nothing is typed here. */
export function kitchenPage(orders: readonly Order[], kitchens: readonly Kitchen[]) {
  return webPage(
    'en',
    'Kitchen',
    html`<main>
  <h1>Kitchen</h1>
  <p>Orders are accepted and delivered by themselves, until you touch them.</p>
  ${orders.length === 0 && html`<p>There is nothing to cook.</p>`}
  ${orders.map(
    (order) => html`${orderFacts(order)}
    <form method="post" action="/stand-in/kitchen/orders/${order.id}">
      ${moves.map(([state, label]) => html`<button name="state" value="${state}" class="quiet">${label}</button>`)}
    </form>
    <p><a href="/stand-in/kitchen/orders/${order.id}">Ask something, or decline it</a></p>`,
  )}
  <h1>Trains</h1>
  ${kitchens.length === 0 && html`<p>Nobody has asked for a menu yet.</p>`}
  ${kitchens.map(
    ({ id, name, relation, isOpen, soldOut }) => html`<section>
    <h2>${relation}</h2>
    <strong>${name}</strong>
    <p>${isOpen ? 'open' : 'closed'}, ${soldOut.size} sold out</p>
    <a href="/stand-in/kitchen/trains/${id}">Change that</a>
  </section>`,
  )}
</main>`,
  );
}

const moves: readonly (readonly [state: OrderState, label: string])[] = [
  ['accepted', 'Accept'],
  ['delayed', 'It takes longer'],
  ['delivered', 'Delivered'],
];

function orderFacts(order: Order) {
  const { id, kitchen, carriage, seat, meals, paymentType, vatId, createdAt, rating } = order;
  const [status] = order.statuses;
  return html`<section>
    <h2>${id}, ${timeText(createdAt)}, ${kitchen.name}</h2>
    <strong>Carriage ${carriage}, seat ${seat}: ${status && statusText(status)}</strong>
    ${meals.map(({ dish, count, note }) => html`<p>${count} × ${dish.names.en}${note && `: “${note}”`}</p>`)}
    <p>Collect <b>${amountText(priceOf(order))}</b> ${paymentType === 'Cash' ? 'in cash' : 'by card'}${vatId && `, receipt for NIP ${vatId}`}</p>
    ${
      rating &&
      html`<p>Rated: ${Object.entries(rating)
        .map(([name, stars]) => `${name} ${stars}`)
        .join(', ')}</p>`
    }
  </section>`;
}

function statusText({ state, message, answer }: Status): string {
  const answered = answer && (answer.isYes ? 'yes' : 'no');
  return [state, message && `“${message}”`, answered && `answered ${answered}`].filter(Boolean).join(', ');
}

/** Where the cook writes to whoever has ordered. */
export function orderPage(order: Order) {
  return webPage(
    'en',
    `Order ${order.id}`,
    html`<main>
  <h1>Order ${order.id}</h1>
  ${orderFacts(order)}
  <form method="post">
    <label>What they read, in the language “${order.language}”
      <input name="message" maxlength="200" placeholder="There is no tomato soup left. Would cucumber soup do?">
    </label>
    <button name="state" value="question">Ask that</button>
    <button name="state" value="declined" class="quiet">Decline the order with that reason</button>
  </form>
  <p><a href="/stand-in/kitchen">Back to the kitchen</a></p>
</main>`,
  );
}

/** Where a kitchen is closed, and dishes are taken from its menu. */
export function trainPage({ name, isOpen, soldOut }: Kitchen) {
  return webPage(
    'en',
    name,
    html`<main>
  <h1>${name}</h1>
  <form method="post">
    <button name="kitchen" value="${isOpen ? 'close' : 'open'}">${isOpen ? 'Close the kitchen' : 'Open the kitchen'}</button>
    ${categories
      .flatMap(({ dishes }) => dishes)
      .map(({ id, names }) => {
        const text = soldOut.has(id) ? 'there is some again' : 'sold out';
        return html`<button name="dish" value="${id}" class="quiet">${names.en}: ${text}</button>`;
      })}
  </form>
  <p><a href="/stand-in/kitchen">Back to the kitchen</a></p>
</main>`,
  );
}
