import { readFileSync } from 'node:fs';
import { html, raw } from 'hono/html';
import { timeText } from '../sale/time-text.ts';
import { webPage } from '../web-content/web-page.ts';
import type { Kitchen } from './kitchens.ts';
import { categories } from './menu.ts';
import { type Order, type OrderState, priceOf, type Status } from './orders.ts';

const style = readFileSync(new URL('kitchen-page.css', import.meta.url), 'utf8');

const amountText = (amount: number) => `${(amount / 100).toFixed(2)}\u00a0zł`;

/** A page of the web site in the look of these. */
function page(title: string, content: ReturnType<typeof html>) {
  return webPage('en', title, html`<style>${raw(style)}</style>${content}`);
}

/** Shows what the kitchens have to cook to anybody, and lets them be the cook. It is loaded anew all the time, so nothing is typed here. */
export function kitchenPage(orders: readonly Order[], kitchens: readonly Kitchen[]) {
  return page(
    'Kitchen',
    html`<main>
  <h1>Kitchen</h1>
  <p>Orders are accepted and delivered by themselves, until you touch them.</p>
  ${orders.length === 0 && html`<p>There is nothing to cook.</p>`}
  <div class="cards">
    ${orders.map(
      (order) => html`<article class="card">
      ${orderFacts(order)}
      <form method="post" action="/stand-in/kitchen/orders/${order.id}" class="moves">
        ${moves.map(([state, label]) => html`<button name="state" value="${state}" class="quiet">${label}</button>`)}
        <a href="/stand-in/kitchen/orders/${order.id}" class="button">Ask, decline</a>
      </form>
    </article>`,
    )}
  </div>
  <h1>Trains</h1>
  ${kitchens.length === 0 && html`<p>Nobody has asked for a menu yet.</p>`}
  <div class="cards">
    ${kitchens.map(
      ({ id, name, relation, isOpen, soldOut }) => html`<article class="card">
      <div>
        <h2>${name}</h2>
        <small>${relation}</small>
      </div>
      <p><span class="state">${isOpen ? 'open' : 'closed'}</span> ${soldOut.size} sold out</p>
      <div class="moves"><a href="/stand-in/kitchen/trains/${id}" class="button">Change that</a></div>
    </article>`,
    )}
  </div>
</main>`,
  );
}

const moves: readonly (readonly [state: OrderState, label: string])[] = [
  ['accepted', 'Accept'],
  ['delayed', 'Takes longer'],
  ['delivered', 'Delivered'],
];

function orderFacts(order: Order) {
  const { id, kitchen, carriage, seat, meals, paymentType, vatId, createdAt, rating } = order;
  const [status] = order.statuses;
  return html`<div>
      <h2>Carriage ${carriage}, seat ${seat}</h2>
      <small>${kitchen.name}, order ${id}, ${timeText(createdAt).slice(11, 16)}</small>
    </div>
    ${status && statusFacts(status)}
    <ul>
      ${meals.map(({ dish, count, note }) => html`<li><b>${count} ×</b> ${dish.names.en}${note && html` <q>${note}</q>`}</li>`)}
    </ul>
    <p>Collect <b>${amountText(priceOf(order))}</b> ${paymentType === 'Cash' ? 'in cash' : 'by card'}${vatId && `, receipt for NIP ${vatId}`}</p>
    ${
      rating &&
      html`<p>Rated: ${Object.entries(rating)
        .map(([name, stars]) => `${name} ${stars}`)
        .join(', ')}</p>`
    }`;
}

function statusFacts({ state, message, answer }: Status) {
  return html`<p>
      <span class="state" data-state="${answer ? 'answered' : state}">${state}${answer && `, answered ${answer.isYes ? 'yes' : 'no'}`}</span>
      ${message && html`<q>${message}</q>`}
    </p>`;
}

/** Where the cook writes to whoever has ordered. */
export function orderPage(order: Order) {
  return page(
    `Order ${order.id}`,
    html`<main class="narrow">
  <h1>Order ${order.id}</h1>
  <article class="card">${orderFacts(order)}</article>
  <form method="post">
    <label>What they read, in the language “${order.language}”
      <input name="message" maxlength="200" placeholder="There is no tomato soup left. Would cucumber soup do?">
    </label>
    <button name="state" value="question">Ask that</button>
    <button name="state" value="declined" class="quiet">Decline the order with that reason</button>
  </form>
  <p><a href="/stand-in/kitchen" class="back">Back to the kitchen</a></p>
</main>`,
  );
}

/** Where a kitchen is closed, and dishes are taken from its menu. */
export function trainPage({ name, isOpen, soldOut }: Kitchen) {
  return page(
    name,
    html`<main>
  <h1>${name}</h1>
  <form method="post" class="cards">
    <button name="kitchen" value="${isOpen ? 'close' : 'open'}">${isOpen ? 'Close the kitchen' : 'Open the kitchen'}</button>
    ${categories
      .flatMap(({ dishes }) => dishes)
      .map(({ id, names }) => {
        const text = soldOut.has(id) ? 'there is some again' : 'sold out';
        return html`<button name="dish" value="${id}" class="quiet">${names.en}: ${text}</button>`;
      })}
  </form>
  <p><a href="/stand-in/kitchen" class="back">Back to the kitchen</a></p>
</main>`,
  );
}
