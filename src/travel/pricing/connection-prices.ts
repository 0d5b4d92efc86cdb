import { useMemo } from 'react';
import { queryClient, useQuery } from '#core/queries';
import { logBanner, logBlue, logException, logRule } from '#core/reports/log';
import { inTurns } from '#core/turns';
import { useQueries } from '#core/use-queries';
import type { Connection } from '#records/connections/connection';
import { offerKind } from '#records/offers/offer';
import { isForBothWays, offerCodesAbroad } from '#records/offers/offer-codes';
import type { InternationalSaleDiscount } from '#records/offers/sale-discount';
import { findLine, type PriceLine } from '#records/price-line';
import { internationalSaleDiscounts } from '#store/tables/reference-tables';
import { knownRows, useRows } from '#store/use-rows';
import { type Basket, outboundWith, travelOn, type Way, ways } from '#travel/basket';
import { withChildRules } from '#travel/party/child-rules';
import type { Travel } from '#travel/travel';
import { type PriceCheck, priceQuestion, withReturnPrices } from './price-check';
import { bothWaysPriceRequest, priceCheckRequest } from './price-request';
import type { ChosenLines } from './price-so-far';

/** What is known of a connection's price. */
export type ConnectionPrice = PriceCheck | 'loading' | 'failed';

/** Nothing where there is no price, or none yet. */
export function linesOf(price: ConnectionPrice): readonly PriceLine[] {
  return typeof price === 'object' && price.state === 'loaded' ? price.lines : [];
}

/** So many milliseconds lie between two questions of a list. */
const pace = 30;
const inTurn = inTurns(pace);
const begin = async () => undefined;

/**
 * Asks what the travellers pay for each of the connections, one question shortly after the other. On the way back from
 * abroad it matters on which connection they get there.
 */
export function useConnectionPrices(
  travel: Travel,
  connections: readonly Connection[],
  outbound?: Connection,
): readonly ConnectionPrice[] {
  const discounts = useRows(internationalSaleDiscounts);
  // Each answer that comes draws the list anew, and needn't have all questions written again.
  const questions = useMemo(
    () =>
      connections.map((connection) => {
        const question = questionFor(travel, connection, { optional: true, outbound, discounts });
        return {
          queryKey: question.queryKey,
          queryFn: async (context: { signal: AbortSignal }) => {
            await inTurn(begin, context.signal);
            return question.queryFn(context);
          },
        };
      }),
    [travel, connections, outbound, discounts],
  );
  const answers = useQueries(questions);
  return answers.map(({ data, isError }) => data ?? (isError ? 'failed' : 'loading'));
}

interface Options {
  optional: boolean;
  outbound: Connection | undefined;
  /** Those abroad: until when a child may share a seat depends on the trains. */
  discounts: readonly InternationalSaleDiscount[];
}

function questionFor(travel: Travel, connection: Connection, options: Options) {
  const { queryKey, queryFn } = checkOf(travel, connection, options);
  return {
    queryKey,
    queryFn: (context: { signal: AbortSignal }) => {
      logPriceCheck(travel, connection);
      return queryFn(context);
    },
  };
}

function logPriceCheck(travel: Travel, { legs: [first] }: Connection): void {
  const offer = travel.kind === 'domestic' && travel.offer ? offerKind(travel.offer) : travel.kind;
  logBanner('Train price');
  logBlue(`Load price for ${first?.category} ${first?.trainNumber}`);
  logBlue(`Offer ${offer}`);
  logBlue(`Travel strategy ${travel.kind}`);
  logBlue(`Connection strategy ${offer}`);
  logRule();
}

function checkOf(travel: Travel, connection: Connection, { optional, outbound, discounts }: Options) {
  if (travel.kind !== 'international') {
    return priceQuestion(priceCheckRequest(travel, connection, { optional }));
  }
  const byOwnOffer = withChildRules({ ...travel, connection, priceLine: undefined }, discounts);
  const alone = priceQuestion(priceCheckRequest(byOwnOffer, connection, { optional }));
  if (!outbound) return alone;
  const byOneOffer = withChildRules(byOwnOffer, discounts, offerCodesAbroad.bothWays);
  const together = priceQuestion(bothWaysPriceRequest(byOneOffer, [outbound, connection], { optional }));
  return {
    queryKey: [...alone.queryKey, ...together.queryKey],
    queryFn: async (context: { signal: AbortSignal }) => {
      const wayBack = await alone.queryFn(context);
      const bothWays = await together.queryFn(context).catch((error) => {
        // Only whoever has chosen one fare for both ways can't go on without it.
        const isNeeded = linesOf(wayBack).length === 0 || isForBothWays(travel.priceLine);
        if (isNeeded || context.signal.aborted) throw error;
        logException(error);
      });
      return bothWays ? withReturnPrices(wayBack, bothWays) : wayBack;
    },
  };
}

/** What has been told of the trains that are chosen for a way at home. Nobody is asked again. */
export function toldPrice(travel: Travel): ConnectionPrice {
  if (!travel.connection) return 'loading';
  const { queryKey } = priceQuestion(priceCheckRequest(travel, travel.connection));
  return queryClient.getQueryData<PriceCheck>(queryKey) ?? 'loading';
}

/** What the trains that were chosen cost. */
export interface TravelPrice {
  /** The newest answer. That for a party as it was before stays until the next one comes. */
  readonly price: ConnectionPrice;
  /** Whether it is for exactly this travel, and new enough to be relied on. */
  readonly isCurrent: boolean;
  /** Why there is no answer, or none that is new enough. */
  readonly error: unknown;
  /** The same for the same travel, and another for any other. */
  readonly question: string;
  readonly askAgain: () => Promise<unknown>;
}

/** For so many milliseconds a price can be relied on. It is asked for again before they are over. */
const lifetime = 60_000;
const pause = 45_000;

/** The same question as that of the list, which now insists on an answer. */
export function useTravelPrice(
  travel: Travel,
  connection: Connection,
  outbound?: Connection,
  isAsked = true,
): TravelPrice {
  const discounts = useRows(internationalSaleDiscounts);
  const question = questionFor(travel, connection, { optional: false, outbound, discounts });
  const answer = useQuery<PriceCheck>({
    ...question,
    enabled: isAsked,
    placeholderData: (before) => before,
    staleTime: ({ state }) => (isLeftOut(state.data) ? 0 : lifetime),
    // The list may still be waiting for an answer that is free to leave the price out. After it, this one is asked at once.
    refetchInterval: ({ state: { data, status, fetchStatus } }) =>
      isLeftOut(data) && status === 'success' && fetchStatus === 'idle' ? 1 : pause,
  });
  const { data, error, isError, isFetching, isPlaceholderData, isStale, refetch } = answer;
  const known = isLeftOut(data) ? undefined : data;
  const isTooOld = isStale && (isFetching || isError);
  return {
    price: known ?? (isError ? 'failed' : 'loading'),
    isCurrent: known !== undefined && !isPlaceholderData && !isTooOld,
    error: known && !isTooOld ? undefined : error,
    question: JSON.stringify(question.queryKey),
    askAgain: refetch,
  };
}

/** What is chosen for each way, as the traveller has last seen it. For a travel that has changed since it is asked anew. */
export async function chosenLines(basket: Basket): Promise<ChosenLines> {
  const discounts = await knownRows(internationalSaleDiscounts);
  const lineOn = async (way: Way) => {
    const travel = travelOn(basket.journey, way);
    if (!travel?.connection || !travel.priceLine) return undefined;
    const options = { optional: false, outbound: outboundWith(basket, way), discounts };
    const question = questionFor(travel, travel.connection, options);
    const price = await queryClient.fetchQuery<PriceCheck>({ ...question, staleTime: lifetime });
    return findLine(linesOf(price), travel.priceLine);
  };
  const [there, back] = await Promise.all([lineOn('there'), lineOn('back')]);
  return { there, back };
}

/** Whether the service was free to leave the prices out, and did. */
function isLeftOut(price: PriceCheck | undefined): boolean {
  return price?.state === 'loaded' && price.optional && price.lines.length === 0;
}

/**
 * Asks what the chosen trains cost once more where the service was free to leave the prices out, and did, or where it
 * didn't answer.
 */
export function insistOnPrices(basket: Basket): void {
  for (const way of ways) {
    const travel = travelOn(basket.journey, way);
    if (travel?.connection) void insistOnPrice(travel, travel.connection, outboundWith(basket, way));
  }
}

export async function insistOnPrice(
  travel: Travel,
  connection: Connection,
  outbound?: Connection,
): Promise<void> {
  const discounts = await knownRows(internationalSaleDiscounts);
  const { queryKey, queryFn } = questionFor(travel, connection, { optional: false, outbound, discounts });
  const known = queryClient.getQueryData<PriceCheck>(queryKey);
  if (!known || isLeftOut(known)) await queryClient.prefetchQuery({ queryKey, queryFn, staleTime: 0 });
}
