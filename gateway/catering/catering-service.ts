import { type Context, Hono } from 'hono';
import * as v from 'valibot';
import { type Language, languageOf } from '../language.ts';
import { refuseUnreadable } from '../refuse-unreadable.ts';
import type { SignedIn } from '../sign-in/signed-in-traveller.ts';
import { findKitchen, type Kitchen, type Kitchens, kitchenOf } from './kitchens.ts';
import { categories, dishEntry, findDish } from './menu.ts';
import { type Meal, type Order, type Orders, priceOf, type Status, stateNames } from './orders.ts';
import { type Refusal, refusals } from './refusals.ts';

const orderRequest = v.strictObject({
  train_id: v.number(),
  payment_type: v.picklist(['Cash', 'Card']),
  carNo: v.pipe(v.string(), v.regex(/^\d{1,4}$/)),
  placeNo: v.pipe(v.string(), v.regex(/^\d{1,4}$/)),
  items: v.pipe(
    v.array(
      v.strictObject({
        id: v.number(),
        count: v.pipe(v.number(), v.integer(), v.minValue(1)),
        note: v.string(),
      }),
    ),
    v.minLength(1),
  ),
  receipt_NIP: v.string(),
});
type OrderRequest = v.InferOutput<typeof orderRequest>;

const stars = v.pipe(v.number(), v.integer(), v.minValue(0), v.maxValue(5));
const ratingRequest = v.strictObject({
  deliveryTime: stars,
  mealQuality: stars,
  serviceStaff: stars,
  app: stars,
  orderId: v.number(),
});

/** In grosze. */
const smallestOrder = 2_000;
const mostOfOneDish = 10;

/** Food and drink to the seat, for signed-in travellers. */
export function cateringService(kitchens: Kitchens, orders: Orders) {
  const ordersOf = (c: Context<SignedIn>) => orders.all().filter(({ owner }) => owner === c.var.traveller.id);
  const isTheirs = (c: Context<SignedIn>) => c.req.param('email') === c.var.traveller.email;

  return new Hono<SignedIn>()
    .get('/train/:numbers{[\\d,]+}', (c) => {
      const numbers = c.req.param('numbers').split(',').map(Number);
      const found = [...new Set(numbers)].flatMap((number) => kitchenOf(kitchens, number) ?? []);
      return c.json(found.map(kitchenEntry));
    })
    .get('/menu/:language{pl|en|de}/:kitchen{\\d+}', (c) => {
      const language = languageIn(c);
      const kitchen = findKitchen(kitchens, Number(c.req.param('kitchen')));
      if (!kitchen?.isOpen) return refuse(c, 'closed');
      return c.json({
        id: kitchen.id,
        name: kitchen.name,
        menus: categories.map(({ names, dishes }, place) => ({
          id: place + 1,
          name: names[language],
          description: null,
          items: dishes.filter(({ id }) => !kitchen.soldOut.has(id)).map((dish) => dishEntry(dish, language)),
        })),
      });
    })
    .post('/order/:email/bruh', async (c) => {
      if (!isTheirs(c)) return refuse(c, 'otherTraveller');
      const wanted = v.parse(orderRequest, await c.req.json());
      const kitchen = findKitchen(kitchens, wanted.train_id);
      if (!kitchen?.isOpen) return refuse(c, 'closed');
      const meals = mealsOf(wanted);
      // Only an app that offers what there isn't gets here, so nobody has written a reason.
      const isOffered =
        kitchen.paymentTypes.includes(wanted.payment_type) && meals.length === wanted.items.length;
      if (!isOffered) return c.json(false);
      const refused = refusalOf(c, kitchen, wanted, meals);
      if (refused) return refused;
      orders.take({
        owner: c.var.traveller.id,
        kitchen,
        carriage: wanted.carNo,
        seat: wanted.placeNo,
        paymentType: wanted.payment_type,
        vatId: wanted.receipt_NIP,
        meals,
        language: languageOf(c.req.raw),
      });
      return c.json(true);
    })
    .get('/order_list/:language{pl|en|de}/:email/bruh', (c) => {
      if (!isTheirs(c)) return refuse(c, 'otherTraveller');
      return c.json(ordersOf(c).map((order) => orderEntry(order, pathLanguage(c), languageIn(c))));
    })
    .get('/order_confirm/:email/bruh/:status{\\d+}/:answer{y|n}', (c) => {
      if (!isTheirs(c)) return refuse(c, 'otherTraveller');
      const status = ordersOf(c)
        .flatMap(({ statuses: [present] }) => present ?? [])
        .find(({ id }) => id === Number(c.req.param('status')));
      if (!status || status.answer || !isQuestion(status)) return refuse(c, 'noSuchQuestion');
      status.answer = { isYes: c.req.param('answer') === 'y', at: Date.now() };
      return c.json(true);
    })
    .post('/rating/:name/bruh', async (c) => {
      const { orderId, ...rating } = v.parse(ratingRequest, await c.req.json());
      const order = ordersOf(c).find(({ id }) => id === orderId);
      if (!order || order.rating) return c.json(false);
      order.rating = rating;
      return c.json(true);
    })
    .onError(refuseUnreadable);
}

function refuse(c: Context, reason: Refusal, values: Readonly<Record<string, string>> = {}): Response {
  const text = refusals[reason][languageOf(c.req.raw)];
  return c.json({ error_message: text.replace(/\{(\w+)\}/g, (_, name: string) => values[name] ?? '') });
}

/** The path knows three languages, and calls by "en" whoever reads another one. The header tells which. */
function languageIn(c: Context): Language {
  const language = pathLanguage(c);
  return language === 'en' && languageOf(c.req.raw) === 'uk' ? 'uk' : language;
}

function pathLanguage(c: Context): Language {
  return c.req.param('language') as Language;
}

function mealsOf({ items }: OrderRequest): readonly Meal[] {
  return items.flatMap(({ id, count, note }) => {
    const dish = findDish(id);
    return dish ? [{ dish, count, note }] : [];
  });
}

function refusalOf(
  c: Context,
  { soldOut, carriages }: Kitchen,
  { carNo, items }: OrderRequest,
  meals: readonly Meal[],
): Response | undefined {
  const gone = meals.find(({ dish }) => soldOut.has(dish.id));
  if (gone) return refuse(c, 'soldOut', { dish: gone.dish.names[languageOf(c.req.raw)] });
  const isTooMany = items.some(({ id }) => {
    const same = items.filter((item) => item.id === id);
    return same.reduce((sum, { count }) => sum + count, 0) > mostOfOneDish;
  });
  if (isTooMany) return refuse(c, 'tooMany');
  if (priceOf({ meals }) < smallestOrder) return refuse(c, 'tooLittle');
  const isThere = carriages.length === 0 || carriages.includes(Number(carNo));
  return isThere ? undefined : refuse(c, 'unknownCarriage', { carriage: carNo });
}

function kitchenEntry({ id, name, relation, isOpen, paymentTypes }: Kitchen) {
  return { id, name, relation, is_opened: isOpen, payment_types: paymentTypes };
}

/** The states have their names in the path's language, dishes and what the cook says in the traveller's own. */
function orderEntry(order: Order, pathLanguage: Language, language: Language) {
  const { id, kitchen, carriage, seat, paymentType, meals, statuses, createdAt } = order;
  return {
    order_id: id,
    price: priceOf(order) / 100,
    carNo: carriage,
    placeNo: seat,
    payment_type: paymentType.toLowerCase(),
    created_at: new Date(createdAt).toISOString().replace('Z', '+00:00'),
    train_id: kitchen.id,
    train_name: kitchen.name,
    train_relation: kitchen.relation,
    status: statuses.map((status) => ({
      id: status.id,
      name: stateNames[status.state][status.state === 'question' ? language : pathLanguage],
      message: status.message,
      interaction_required: status.state === 'question',
      show_popup: status.state !== 'waiting',
      status_flow_interaction_date: status.answer
        ? new Date(status.answer.at).toISOString().replace('Z', '+00:00')
        : null,
      status_flow_interaction: status.answer ? (status.answer.isYes ? 'Y' : 'N') : null,
    })),
    items: meals.map(({ dish, count }) => ({ ...dishEntry(dish, language), order_count: count })),
  };
}

/** Also whether the meal has come, which the app asks without being told. */
function isQuestion({ state }: Status): boolean {
  return state === 'question' || state === 'delivered';
}
