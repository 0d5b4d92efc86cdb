import * as v from 'valibot';
import { request } from '#core/gateway/request';
import { logBlue } from '#core/reports/log';
import { readJwt } from '#core/session/jwt';
import { session } from '#core/session/session-store';
import { joinWords } from '#core/texts/join-words';
import { currentLanguage, t, translatePlural } from '#core/texts/translations';
import { flagOr, listOf, optionalDate, textOr, wholeNumber, wholeOr } from '#records/services/read-values';

/** In grosze. What has no price can't be ordered. */
const price = v.fallback(
  v.optional(
    v.pipe(
      v.number(),
      v.transform((zloty) => Math.round(zloty * 100)),
    ),
  ),
  undefined,
);
const id = v.fallback(v.optional(wholeNumber), undefined);
/** Nobody can choose without it, so one that can't be read makes nonsense of the whole answer. */
const name = v.nullish(v.string(), '');

/** Of a list that only tells more, one that can't be read is no reason to lose the rest. */
function shown<const Entry extends v.GenericSchema>(entry: Entry) {
  return v.fallback(listOf(entry), []);
}

/** In the language that the kitchen was asked in. */
const shownText = v.pipe(
  textOr(''),
  v.transform((text) => joinWords(text, currentLanguage())),
);

const dish = v.pipe(
  v.object({
    id,
    name: shownText,
    description: shownText,
    weight: wholeOr(0),
    capacity: wholeOr(0),
    quantity: wholeOr(0),
    order_count: wholeOr(0),
    price,
    imageBase64: textOr(''),
    components: shown(v.object({ name: shownText })),
  }),
  v.transform(({ order_count, imageBase64, components, description, ...answer }) => {
    // The first "*" leads to a footnote, which has the allergens.
    const [text = '', ...footnote] = description.split('*');
    return {
      ...answer,
      description: text.trim(),
      footnote: footnote.join('').trim(),
      ingredients: components.map(({ name }) => name).filter((name) => name !== ''),
      picture: imageBase64,
      /** How many of it were ordered. */
      count: order_count,
    };
  }),
);
export type Dish = Readonly<v.InferOutput<typeof dish>>;

/** How much there is of a dish; nothing where nobody has said so. */
export function amountText({ capacity, weight, quantity }: Pick<Dish, 'capacity' | 'weight' | 'quantity'>) {
  if (capacity !== 0) return `${capacity}\u00a0${t('millilitres')}`;
  if (weight !== 0) return `${weight}\u00a0${t('grams')}`;
  return quantity === 0 ? '' : translatePlural('piece.amount', quantity);
}

const states = {
  waiting: ['oczekuje', 'waiting', 'in der warteschleife'],
  accepted: ['przyjęte', 'accepted', 'akzeptiert'],
  delivered: ['zrealizowane', 'processed', 'wurde ausgeführt'],
  declined: ['anulowane', 'canceled', 'rejected', 'annulliert'],
} as const;
export type OrderState = keyof typeof states | 'delayed';

/** The kitchen names a state in the language that it was asked in. Any other word is a delay. */
function stateOf(name: string): OrderState {
  const word = name.toLowerCase();
  const found = Object.entries(states).find(([, words]) => words.some((one) => one === word));
  return (found?.[0] as OrderState | undefined) ?? 'delayed';
}

const orderStatus = v.pipe(
  v.object({
    id,
    name: textOr(''),
    message: textOr(''),
    interaction_required: flagOr(false),
    show_popup: flagOr(false),
    status_flow_interaction_date: optionalDate,
  }),
  v.transform((answer) => ({
    id: answer.id,
    name: answer.name,
    state: stateOf(answer.name),
    message: answer.message,
    /** Whether the traveller has answered what the kitchen wanted to know. */
    isAnswered: answer.status_flow_interaction_date !== undefined,
    asksSomething: answer.interaction_required,
    isAnnounced: answer.show_popup,
  })),
);
export type OrderStatus = Readonly<v.InferOutput<typeof orderStatus>>;

const paymentWords = { cash: 'Cash', card: 'Card' } as const;
/** How the staff are paid at the seat. */
export type PaymentAtSeat = keyof typeof paymentWords;

export const paymentTypes = Object.keys(paymentWords) as [PaymentAtSeat, ...PaymentAtSeat[]];

function paymentTypeOf(word: string): PaymentAtSeat | undefined {
  return paymentTypes.find((one) => one === word.toLowerCase());
}

const order = v.pipe(
  v.object({
    order_id: wholeNumber,
    price,
    carNo: textOr(''),
    placeNo: textOr(''),
    payment_type: textOr(''),
    status: v.pipe(listOf(orderStatus), v.readonly()),
    items: shown(dish),
  }),
  v.transform((answer) => ({
    id: answer.order_id,
    price: answer.price,
    carriage: answer.carNo,
    seat: answer.placeNo,
    paymentType: paymentTypeOf(answer.payment_type),
    /** The present one is the first. */
    statuses: answer.status,
    dishes: answer.items as readonly Dish[],
  })),
);
export type Order = Readonly<v.InferOutput<typeof order>>;

const kitchen = v.pipe(
  v.object({
    id,
    name,
    relation: textOr(''),
    is_opened: flagOr(false),
    payment_types: shown(v.string()),
  }),
  v.transform((answer) => ({
    id: answer.id,
    name: answer.name,
    relation: answer.relation,
    isOpen: answer.is_opened,
    paymentTypes: paymentTypes.filter((type) =>
      answer.payment_types.some((word) => paymentTypeOf(word) === type),
    ) as readonly PaymentAtSeat[],
  })),
);
/** A train in which somebody cooks. */
export type Kitchen = Readonly<v.InferOutput<typeof kitchen>>;

/** What was ordered is known by its number too, but on the menu a dish has only its name. */
const offeredDish = v.pipe(v.looseObject({ name }), dish);

export const menuAnswer = v.pipe(
  v.object({ menus: listOf(v.object({ name, items: listOf(offeredDish) })) }),
  v.transform(({ menus }) => menus.map(({ name, items }): MenuCategory => ({ name, dishes: items }))),
);
export interface MenuCategory {
  readonly name: string;
  readonly dishes: readonly Dish[];
}

/** The service's languages. The header of each call names the app's own. */
function language(): string {
  const ours = currentLanguage();
  return ours === 'pl' || ours === 'de' ? ours : 'en';
}

/** A call for the signed-in traveller, whose address is a part of its path. */
function ownCall(before: string, after = '') {
  const { account } = session();
  return {
    service: 'catering',
    path: `${before}/${encodeURIComponent(account?.email ?? '')}/bruh${after}`,
    namelessPath: `${before}/…/bruh${after}`,
    token: 'AccessToken',
  } as const;
}

export function fetchKitchens(
  trainNumbers: readonly number[],
  signal?: AbortSignal,
): Promise<readonly Kitchen[]> {
  const path = `/train/${trainNumbers.join()}`;
  return request({ service: 'catering', path, token: 'AccessToken', signal }, v.array(kitchen));
}

export function fetchMenu(kitchenId: number, signal?: AbortSignal): Promise<readonly MenuCategory[]> {
  const path = `/menu/${language()}/${kitchenId}`;
  return request({ service: 'catering', path, token: 'AccessToken', signal }, menuAnswer);
}

/** The traveller's orders for trains that haven't arrived, the newest first. */
export function fetchOrders(signal?: AbortSignal): Promise<readonly Order[]> {
  logBlue('mGastrel: checking orders');
  return request({ ...ownCall(`/order_list/${language()}`), signal }, v.array(order));
}

export interface OrderedDish {
  readonly id: number;
  readonly count: number;
  readonly note: string;
}

export interface OrderRequest {
  readonly kitchenId: number;
  readonly paymentType: PaymentAtSeat;
  readonly carriage: string;
  readonly seat: string;
  readonly dishes: readonly OrderedDish[];
  /** For the receipt; empty without one. */
  readonly vatId: string;
}

/** Answers whether the kitchen has taken the order. */
export function sendOrder(wanted: OrderRequest): Promise<boolean> {
  const body = {
    train_id: wanted.kitchenId,
    payment_type: paymentWords[wanted.paymentType],
    carNo: wanted.carriage,
    placeNo: wanted.seat,
    items: wanted.dishes.map(({ id, count, note }) => ({ id, count, note })),
    receipt_NIP: wanted.vatId.replaceAll('-', ''),
  };
  return request({ ...ownCall('/order'), body }, v.boolean());
}

/** Answers what the kitchen asks by a status. The call changes something, although it is a GET: it is never repeated. */
export function answerKitchen(statusId: number, isYes: boolean): Promise<boolean> {
  return request(ownCall('/order_confirm', `/${statusId}/${isYes ? 'y' : 'n'}`), v.boolean());
}

/** From 1 to 5; 0 where nothing was said. */
export interface Rating {
  readonly deliveryTime: number;
  readonly mealQuality: number;
  readonly serviceStaff: number;
  readonly app: number;
}

export function rateOrder(orderId: number, rating: Rating): Promise<boolean> {
  const userName = encodeURIComponent(readJwt(session().accessToken).user_name);
  const call = {
    service: 'catering',
    path: `/rating/${userName}/bruh`,
    namelessPath: '/rating/…/bruh',
  } as const;
  const { deliveryTime, mealQuality, serviceStaff, app } = rating;
  const body = { deliveryTime, mealQuality, serviceStaff, app, orderId };
  return request({ ...call, token: 'AccessToken', body }, v.boolean());
}
