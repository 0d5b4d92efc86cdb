import * as v from 'valibot';
import { ApiError, isRefusal } from '#core/gateway/api-error';
import { postSale } from '#core/gateway/sale-api';
import { logException } from '#core/reports/log';
import { session } from '#core/session/session-store';
import { money, sumOf, vatOf } from '#records/money';
import type { PriceLine } from '#records/price-line';
import { wholeNumber } from '#records/services/read-values';
import { registeredTicket } from '#records/tickets/read-ticket';
import type { RegisteredTicket, Ticket } from '#records/tickets/ticket';
import type { Way } from '#travel/basket';
import { hasFareForBothWays, type Journey } from '#travel/journey';
import type { ChosenLines } from '#travel/pricing/price-so-far';
import { positiveSum } from '#travel/pricing/total-to-pay';
import type { AdditionalTicket, InternationalTravel, Travel } from '#travel/travel';
import { bothWays } from './both-ways';
import { cancelTicket, giveUpEarlierTries, rememberHeld } from './held-tickets';
import { RefusedWay } from './refused-way';
import { registerLuggage } from './register-luggage';
import type { LuggagePrices, RegisteredSale, RegisteredTravel } from './registered-sale';
import { requestAbroad } from './request-abroad';
import { requestAtHome, type TravelAtHome } from './request-at-home';

/**
 * Has the places of a journey held, by the prices that were chosen. When a part of it can't be had, none of it stays
 * registered. Only a ticket whose answer was lost has no number to give it up by: it lapses by itself.
 */
export async function registerJourney(
  journey: Journey,
  { there, back }: ChosenLines,
  exchanged: readonly Ticket[] = [],
): Promise<RegisteredSale> {
  await giveUpEarlierTries();
  if (journey.kind === 'oneWay') {
    return { journey, travels: [await registerTravel(journey.outbound, there, exchanged)], exchanged };
  }
  if (hasFareForBothWays(journey)) {
    return { journey, travels: [await registerTravel(bothWays(journey), back, exchanged)], exchanged };
  }
  const first = await registerTravel(journey.outbound, there, exchanged).catch(nameWay('there'));
  try {
    const second = await registerTravel(journey.returnTravel, back, []).catch(nameWay('back'));
    return { journey, travels: [first, second], exchanged };
  } catch (error) {
    await cancelQuietly(first.travel, first.ticket.transactionNo);
    throw error;
  }
}

/** Has a refusal say which way it is about. */
function nameWay(way: Way): (error: unknown) => never {
  return (error) => {
    throw isRefusal(error) ? new RefusedWay(way, error) : error;
  };
}

/** Gives the places up, each ticket once. What was added to a ticket goes with it. */
export async function cancelSale({ travels }: Pick<RegisteredSale, 'travels'>): Promise<void> {
  const cancelled = travels.map((registered) => {
    return registered && cancelTravel(registered.travel, registered.ticket.transactionNo);
  });
  await Promise.all(cancelled);
}

/** What can't be given up now lapses soon. */
function cancelQuietly(travel: Travel, transactionNo: number): Promise<void> {
  return cancelTravel(travel, transactionNo).catch(logException);
}

function cancelTravel(travel: Travel, transactionNo: number): Promise<void> {
  return cancelTicket(transactionNo, hasOnlyPlaces(travel));
}

function hasOnlyPlaces({ kind }: Travel): boolean {
  return kind === 'reservationOnly';
}

/** All that is needed to give a ticket up, whatever else its answer lacks. */
const numbered = v.looseObject({ transakcjaNr: v.pipe(wholeNumber, v.minValue(1)) });

async function registerTravel(
  travel: Travel,
  line: PriceLine | undefined,
  exchanged: readonly Ticket[],
): Promise<RegisteredTravel> {
  const isAbroad = travel.kind === 'international';
  const request = isAbroad ? await requestAbroad(travel, line) : requestAtHome(travel, exchanged);
  const { userId } = session();
  const answer = await postSale(request, numbered);
  rememberHeld(answer.transakcjaNr, { userId, hasOnlyPlaces: hasOnlyPlaces(travel) });
  try {
    const registered = isAbroad ? ticketAbroad(travel, answer) : await ticketAtHome(travel, answer);
    return { ...registered, priceLine: line };
  } catch (error) {
    await cancelQuietly(travel, answer.transakcjaNr);
    throw error;
  }
}

function readTicket(travel: Travel, answer: unknown): RegisteredTicket {
  const ticket = v.parse(registeredTicket, answer);
  // Nobody pays for trains that aren't on their ticket. A season ticket names none.
  if (travel.kind !== 'season' && travel.connection && ticket.sections.length === 0) {
    throw new ApiError('malformed', 'A ticket without trains');
  }
  return withoutLuggage(ticket);
}

/** Luggage has prices of its own. Where nothing is charged on top of the ticket's price, they are part of that. */
function withoutLuggage(ticket: RegisteredTicket): RegisteredTicket {
  const { price, reservationPrice, bikePrice, additionalPrice, transactions } = ticket;
  const charged = sumOf(transactions.map((transaction) => transaction.price)).gross;
  const isInPrice = charged === price.gross + reservationPrice.gross && additionalPrice.gross <= price.gross;
  if (!isInPrice) return ticket;
  const gross = price.gross - additionalPrice.gross;
  return { ...ticket, price: money({ ...price, gross, vat: vatOf(price) - vatOf(bikePrice) }) };
}

async function ticketAtHome(travel: TravelAtHome, answer: unknown): Promise<RegisteredTravel> {
  const ticket = readTicket(travel, answer);
  const luggage = await registerLuggage(travel, ticket.transactionNo);
  const luggagePrices = pricesFor(travel, { ...luggage.prices, bike: ticket.bikePrice });
  return {
    travel,
    ticket: {
      ...ticket,
      additionalPrice: positiveSum(Object.values(luggagePrices)),
      transactions: [...ticket.transactions, ...luggage.transactions],
    },
    luggagePrices,
  };
}

const luggageAbroad = v.object({ cenaPsy: wholeNumber, cenaBagaze: wholeNumber });

function ticketAbroad(travel: InternationalTravel, answer: unknown): RegisteredTravel {
  const ticket = readTicket(travel, answer);
  const { cenaPsy, cenaBagaze } = v.parse(luggageAbroad, answer);
  const luggagePrices = pricesFor(travel, {
    dog: money({ gross: cenaPsy }),
    guideDog: money(),
    baggage: money({ gross: cenaBagaze }),
    bike: ticket.bikePrice,
  });
  return { travel, ticket, luggagePrices };
}

/** The prices of what comes along. */
function pricesFor({ additionalTickets }: Travel, prices: LuggagePrices): LuggagePrices {
  const kinds = Object.keys(prices) as AdditionalTicket[];
  return Object.fromEntries(
    kinds.filter((kind) => additionalTickets.includes(kind)).map((kind) => [kind, prices[kind]]),
  );
}
