import { beforeAll, beforeEach, expect, test } from 'vitest';
import { postSale } from '#core/gateway/sale-api';
import { queryClient } from '#core/queries';
import { endSession, logIn } from '#core/session/session';
import { setLanguage } from '#core/texts/translations';
import { now } from '#core/time/warsaw-time';
import { foundConnections } from '#records/connections/connection';
import type { PriceChoice } from '#records/price-line';
import { stationCodeOf } from '#records/stations/station-code';
import { orderOf } from '#sale/checkout/payment-order';
import { payOrder } from '#sale/payment/begin-payment';
import { exampleOperator } from '#sale/payment/example-operator';
import { doTasks } from '#sale/payment/paid-tickets';
import { usePayments } from '#sale/payment/stored-payments';
import { referenceTasks } from '#store/reference-update';
import { stationDirectory } from '#store/station-directory';
import { find } from '#store/table';
import { seasonOffers } from '#store/tables/season-offer-tables';
import { findTicketGroups } from '#store/ticket-store';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import {
  type Basket,
  changeTravel,
  newBasket,
  travelOn,
  type Way,
  withReturn,
  withStations,
} from '#travel/basket';
import { addPassenger, withConnection } from '#travel/change-travel';
import { withPriceChoice } from '#travel/composition/change-class';
import { withMissingNames } from '#travel/composition/fill-names';
import { exampleTariff } from '#travel/example-tariff';
import type { Journey } from '#travel/journey';
import { type InternationalPassenger, newInternationalPassenger } from '#travel/party/passenger';
import { chosenLines } from '#travel/pricing/connection-prices';
import { ticketLines } from '#travel/pricing/price-so-far';
import { connectionSearchRequest } from '#travel/search/search-request';
import { currentBasket } from '#travel/settle';
import { type AdditionalTicket, emptyRoute, type InternationalTravel, type Travel } from '#travel/travel';
import { cancelSale, registerJourney } from './register-journey';
import { amountOf, ticketsOf } from './registered-sale';

const [warsaw, krakow, lodz, berlin] = [242, 40, 1014, 8_011_160] as const;
const secondClass: PriceChoice = { placeKind: 1, travelClass: 2, offer: 0, flexibility: 0 };
const flexible: PriceChoice = { ...secondClass, offer: 2, flexibility: 1 };
const together: PriceChoice = { ...secondClass, offer: 1, flexibility: 1 };

beforeAll(async () => {
  for (const { update } of referenceTasks) await update();
});

beforeEach(async () => {
  gateway.beginAnew();
  // Books that begin anew in the same second give the same numbers again.
  usePayments.setState({ payments: [] });
  queryClient.clear();
  await setLanguage('en');
  await logIn('anna.nowak@example.com', 'Peron4-Tor7!');
});

/** In a week, by the first trains of the day. The way back is in two days more, by the last choice. */
async function compose(
  to: number,
  choices: readonly PriceChoice[],
  { luggage = [], children = [] }: { luggage?: AdditionalTicket[]; children?: InternationalPassenger[] } = {},
) {
  const tariff = await exampleTariff();
  const { find } = await stationDirectory();
  const route = {
    ...emptyRoute,
    fromStation: find(stationCodeOf(warsaw)),
    toStation: find(stationCodeOf(to)),
  };
  const terms = { tariff, now: now() };
  const begun = withStations(newBasket(now().add({ days: 7 })), 'there', route, tariff);
  let basket: Basket = currentBasket(withReturn(begun, choices.length > 1), terms);
  for (const [place, way] of (['there', 'back'] as const).entries()) {
    const travel = travelOn(basket.journey, way);
    const choice = choices[place];
    if (!travel || !choice) continue;
    const [connection] = await postSale(connectionSearchRequest(travel), foundConnections);
    basket = changeTravel(basket, way, (latest) => withConnection(latest, connection));
    basket = withPriceChoice(basket, way, choice, []);
    basket = changeTravel(basket, way, (latest) => ({ ...latest, additionalTickets: luggage }));
  }
  const join = (travel: Travel) =>
    children.reduce((joined, child) => addPassenger(joined as InternationalTravel, child), travel);
  const settled = currentBasket(changeTravel(basket, 'there', join), terms);
  const named = withMissingNames(settled, { firstName: 'Anna', lastName: 'Nowak' });
  return { journey: named.journey, chosen: await chosenLines(named) };
}

/** What the gateway has in its books. */
async function states(): Promise<readonly string[]> {
  const answer = await gateway.fetch(new Request('http://localhost/stand-in/books/json'));
  const { transactions } = (await answer.json()) as { transactions: { state: string }[] };
  return transactions.map(({ state }) => state);
}

test.each([
  ['there and back', krakow, [secondClass, secondClass], 2],
  ['abroad', berlin, [flexible], 1],
  ['abroad, there and back', berlin, [flexible, flexible], 2],
  ['abroad, there and back on one ticket', berlin, [flexible, together], 1],
])(
  'the places of a journey %s are held at the prices that were shown, and given up once',
  async (_, to, choices, tickets) => {
    const { journey, chosen } = await compose(to, choices);
    const sale = await registerJourney(journey, chosen);
    expect(ticketsOf(sale)).toHaveLength(tickets);
    const shown = ticketLines(journey, chosen).reduce((sum, line) => sum + (line?.price.gross ?? 0), 0);
    expect(amountOf(sale)).toBe(shown);
    expect(
      ticketsOf(sale).flatMap(({ sections }) => sections.flatMap(({ seats }) => seats)).length,
    ).toBeGreaterThan(0);
    await cancelSale(sale);
    expect(new Set(await states())).toEqual(new Set(['cancelled']));
  },
);

test.each([
  ['shares a seat', [flexible], [1]],
  ['has a seat of its own on both ways', [flexible, together], [2, 2]],
])('a small child that %s by its fare is registered as it was priced', async (_, choices, seats) => {
  const child = {
    ...newInternationalPassenger('child', undefined),
    birthDate: now().toPlainDate().subtract({ years: 5 }),
    childCarer: 'withCarer',
    carer: 'isPassenger',
    sharedPlace: 'togetherIfPossible',
  } as const;
  const { journey, chosen } = await compose(berlin, choices, { children: [child] });
  const sale = await registerJourney(journey, chosen);
  expect(amountOf(sale)).toBe(ticketLines(journey, chosen)[0]?.price.gross);
  expect(ticketsOf(sale).flatMap(({ sections }) => sections.map((train) => train.seats.length))).toEqual(
    seats,
  );
});

test('what comes along is registered with each way, and its price is part of the sum', async () => {
  const { journey, chosen } = await compose(krakow, [secondClass, secondClass], {
    luggage: ['dog', 'bike', 'baggage'],
  });
  const sale = await registerJourney(journey, chosen);
  const [there, back] = sale.travels;
  expect(Object.keys(there.luggagePrices).toSorted()).toEqual(['baggage', 'bike', 'dog']);
  expect(back?.luggagePrices).toEqual(there.luggagePrices);
  const charged = ticketsOf(sale).flatMap(({ transactions }) => transactions.map(({ price }) => price.gross));
  expect(charged.reduce((sum, price) => sum + price)).toBe(amountOf(sale));
  await cancelSale(sale);
  expect(new Set(await states())).toEqual(new Set(['cancelled']));
});

test.each([
  ['at home', krakow, secondClass],
  ['abroad', berlin, flexible],
])('what comes along %s is paid once where the price of the ticket has it in it', async (_, to, choice) => {
  const { journey, chosen } = await compose(to, [choice], { luggage: ['dog', 'bike', 'baggage'] });
  const register = async () => {
    const sale = await registerJourney(journey, chosen);
    await cancelSale(sale);
    const [{ ticket, luggagePrices }] = sale.travels;
    const charged = ticket.transactions.reduce((sum, { price }) => sum + price.gross, 0);
    return { charged, amount: amountOf(sale), price: ticket.price, luggagePrices };
  };
  const inParts = await register();
  expect(inParts.amount).toBe(inParts.charged);
  for (const metoda of ['wygenerujBilet', 'wygenerujBiletUniwersalny']) {
    gateway.faults.add({ path: '*/Sprzedaz', metoda, merge: { cenaBilet: null } });
  }
  expect(await register()).toEqual(inParts);
});

test('a season ticket is bought and lies on the device, and gets a place on a train', async () => {
  const { outbound } = (await compose(lodz, [secondClass])).journey;
  if (outbound.kind !== 'domestic' || !outbound.connection) throw new Error('Łódź is at home');
  const [offer] = await find(seasonOffers, { code: 42 });
  const { connection } = outbound;
  const route = connection.legs.map((leg) => ({ ...leg, trainNumber: 0 }));
  const season = { ...outbound, kind: 'season', offer, connection: { ...connection, legs: route } } as const;
  // It is for no train, so the answer may leave them out.
  gateway.faults.add({ path: '*/Sprzedaz', metoda: 'wygenerujBilet', merge: { odcinki: [] }, times: 1 });
  const bought = await registerJourney(
    { kind: 'oneWay', outbound: season },
    { there: undefined, back: undefined },
  );
  const payment = { type: 'P24WebView', amount: amountOf(bought), blikCode: '' } as const;
  const tools = { clock: { now: Date.now, wait: async () => {} }, operator: exampleOperator(true) };
  const payer = { clientEmail: 'anna.nowak@example.com', deviceId: 'device' };
  const order = { ...orderOf(bought, { name: 'Anna Nowak' }), ...payer };
  const { payment: paid } = await payOrder(order, payment, tools);
  if (paid.state !== 'paid') throw new Error(`The season ticket is ${paid.state}`);
  await doTasks(paid);
  const [purchase] = await findTicketGroups({ userId: order.userId });
  expect(purchase?.tickets).toMatchObject([{ variant: 'season', travelerName: 'Anna Nowak' }]);

  const [seasonTicket] = purchase?.tickets ?? [];
  if (!seasonTicket) return;
  const journey: Journey = {
    kind: 'oneWay',
    outbound: {
      ...outbound,
      kind: 'reservationOnly',
      seasonTicket: { ...seasonTicket, relation: 'bothDirections', longestWay: 0 },
    },
  };
  const chosen = await chosenLines({ ...newBasket(now()), journey });
  const sale = await registerJourney(journey, chosen);
  expect(amountOf(sale)).toBe(chosen.there?.price.gross);
  expect(sale.travels[0].ticket).toMatchObject({
    variant: 'seasonReservation',
    parentTicketNo: seasonTicket.ticketNo,
    sections: [{ seats: [{}] }],
  });
  await cancelSale(sale);
  expect(await requestsTo('/Sprzedaz').at(-1)?.json()).toMatchObject({ metoda: 'anulujRezerwacje' });
  expect(await states()).toEqual(['paid', 'cancelled']);
});

const refused = { body: { bledy: [{ kod: 7, typ: 0, opisy: [], drukuj: true }] } };

const [gone, lapsing] = ['cancelled', 'reserved'] as const;

test.each<[string, string, number, object, readonly string[], Way?]>([
  ['the way there is refused', 'wygenerujBilet', 1, refused, [], 'there'],
  ['the way back is refused', 'wygenerujBilet', 2, refused, [gone, gone], 'back'],
  ['the dog can’t come there', 'wygenerujBiletDodatkowy', 1, refused, [gone], 'there'],
  ['the dog can’t come back', 'wygenerujBiletDodatkowy', 2, refused, [gone, gone, gone], 'back'],
  ['a ticket can’t be read', 'wygenerujBilet', 2, { merge: { odcinki: 'none' } }, [gone, gone, gone]],
  ['a ticket names no train', 'wygenerujBilet', 2, { merge: { odcinki: [] } }, [gone, gone, gone]],
  ['an answer is lost', 'wygenerujBilet', 2, { dropAnswer: true }, [gone, gone, lapsing]],
])('when %s, no ticket stays registered whose number is known', async (_, metoda, call, fault, left, way) => {
  const { journey, chosen } = await compose(krakow, [secondClass, secondClass], { luggage: ['dog'] });
  const rule = { path: '*/Sprzedaz', metoda };
  gateway.faults.add(...(call > 1 ? [{ ...rule, times: 1 }] : []), { ...rule, ...fault });
  const failure = await registerJourney(journey, chosen).catch((error) => error);
  expect(failure).toBeInstanceOf(Error);
  expect(failure.way).toBe(way);
  expect(await states()).toEqual(left);
});

test.each([
  ['the same traveller', 'anna.nowak@example.com', 'Peron4-Tor7!', [gone, lapsing]],
  ['somebody else', 'sam.reed@example.com', 'Coach5-Seat61!', [lapsing, lapsing]],
])('what was held when a session ended is given up where %s tries again', async (_, name, password, left) => {
  const { journey, chosen } = await compose(krakow, [secondClass]);
  await registerJourney(journey, chosen);
  await endSession();
  await logIn(name, password);
  await registerJourney(journey, chosen);
  expect(await states()).toEqual(left);
});
