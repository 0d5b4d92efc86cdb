import { environment } from '#core/environment';
import { type AppEvents, onEvent } from '#core/event-bus';
import { tell } from '#platform/telemetry';
import { logBlue } from './log';

/** What the analytics service is told of a journey. */
export interface AnalyticsTravel {
  readonly id: number;
  readonly stationFrom: string;
  readonly stationTo: string;
  /** In grosze. */
  readonly price?: number | undefined;
  /** How many passengers travel with a discount. */
  readonly discounted: number;
  /** The carriers chosen in the search. */
  readonly carriers: readonly number[];
  readonly offer?: { readonly id: number; readonly name: string } | undefined;
  /** The trains of the chosen connection. */
  readonly trains: readonly { readonly category: string; readonly number: number }[];
}

interface Purchase {
  readonly outward: AnalyticsTravel;
  readonly back?: AnalyticsTravel | undefined;
}

declare module '#core/event-bus' {
  interface AppEvents {
    AnalyticsSignUpEvent: { method: string };
    AnalyticsSearchEvent: AnalyticsTravel;
    AnalyticsSelectConnectionEvent: AnalyticsTravel;
    AnalyticsViewItemEvent: Purchase;
    AnalyticsAddToCartEvent: Purchase;
    AnalyticsBeginCheckoutEvent: Purchase;
    AnalyticsPurchaseEvent: Purchase;
    AnalyticsRemoveFromCartEvent: Purchase;
  }
}

const currency = 'PLN';
const affiliation = '[1, 2, 3, 4, 5, 10, 20, 21, 22, 23, 24, 30, 31, 1001, 1002, 1003, 1004, 1005, 1010]';

function send(event: string, line: string, parameters: object = {}): void {
  logBlue(`Google Analytics: ${line}`);
  tell(environment.analyticsUrl, { event, parameters });
}

function valueInZloty({ price = 0 }: AnalyticsTravel): number {
  return price / 100;
}

function itemOf(travel: AnalyticsTravel) {
  return {
    affiliation,
    currency,
    discount: travel.discounted,
    item_brand: `[${travel.carriers.join(', ')}]`,
    ...(travel.offer && { item_id: String(travel.offer.id) }),
    item_name: travel.offer?.name ?? '',
    price: valueInZloty(travel),
    quantity: 1,
  };
}

type PurchaseEvent = {
  [Kind in keyof AppEvents]: AppEvents[Kind] extends Purchase ? Kind : never;
}[keyof AppEvents];

/** The name that the service knows each step of a purchase by, and what its console line says. */
const purchaseSteps: Record<PurchaseEvent, [string, (amount: string, id: number) => string]> = {
  AnalyticsViewItemEvent: ['view_item', (amount) => `ViewItem ${amount}  Event`],
  AnalyticsAddToCartEvent: ['add_to_cart', (amount) => `AddToCart ${amount}  Event`],
  AnalyticsBeginCheckoutEvent: ['begin_checkout', (amount) => `BeginCheckout ${amount}  Event`],
  AnalyticsPurchaseEvent: ['purchase', (amount, id) => `Purchase{ ${id} :${amount} } Event`],
  AnalyticsRemoveFromCartEvent: ['remove_from_cart', (amount) => `RemoveFromCart ${amount}  Event`],
};

/** Turns what happens in the app into events of the analytics service; nobody else talks to it. */
export function startAnalytics(): void {
  onEvent('SessionStartedEvent', () => send('login', 'Login Event'));
  onEvent('AnalyticsSignUpEvent', ({ method }) => send('sign_up', 'Register Event', { method }));
  onEvent('AnalyticsSearchEvent', ({ stationFrom, stationTo }) =>
    send('SearchRailwayConnections', `SearchRailwayConnections { ${stationFrom} -> ${stationTo} }  Event`, {
      stationFrom,
      stationTo,
    }),
  );
  onEvent('AnalyticsSelectConnectionEvent', ({ stationFrom, stationTo, trains }) => {
    const trainId = trains.map(({ category, number }) => `${category} ${number}, `).join('');
    const line = `SelectConnection { ${stationFrom} -> ${stationTo} [${trainId}] }  Event`;
    send('SelectConnection', line, { stationFrom, stationTo, ...(trainId && { trainId }) });
  });
  for (const [kind, [event, line]] of Object.entries(purchaseSteps)) {
    onEvent(kind as PurchaseEvent, ({ outward, back }) => {
      const value = valueInZloty(outward);
      const items = [outward, back].filter((travel) => travel !== undefined).map(itemOf);
      send(event, line(`[${value} ${currency}]`, outward.id), { currency, value, items });
    });
  }
}
