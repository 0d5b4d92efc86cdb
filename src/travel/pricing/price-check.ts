import * as v from 'valibot';
import { isRefusal } from '#core/gateway/api-error';
import { postSale } from '#core/gateway/sale-api';
import { type PriceCheckResult, priceCheckResult, seatPriceResult } from '#records/price-check';
import { ticketTypeCodes } from '#records/sale-codes';
import type { PriceCheckRequest } from '#records/sale-requests/search-requests';
import type { ApiMessage } from '#records/services/api-message';
import { wholeOr } from '#records/services/read-values';

/** What the service says to a price check. Both answers are remembered; a call that fails is an error, and isn't. */
export type PriceCheck = LoadedPrice | RefusedPrice;

interface LoadedPrice extends PriceCheckResult {
  readonly state: 'loaded';
  /** Whether the service was free to leave the prices out. */
  readonly optional: boolean;
}

interface RefusedPrice {
  readonly state: 'refused';
  /** Why there is no price. */
  readonly messages: readonly ApiMessage[];
  readonly distanceKm: number;
}

/** Begins the key of every price. */
export const priceKey = 'price';

/** The question for the price, as `useQuery` takes it. Whether the price is optional makes it no other question. */
export function priceQuestion(request: PriceCheckRequest) {
  const { opcjonalnie: _, ...content } = request;
  return {
    queryKey: [priceKey, content],
    queryFn: ({ signal }: { signal: AbortSignal }) => checkPrice(request, signal),
  };
}

async function checkPrice(request: PriceCheckRequest, signal: AbortSignal): Promise<PriceCheck> {
  const reader = request.biletTyp === ticketTypeCodes.reservation ? seatPriceResult : priceCheckResult;
  try {
    const result = await postSale(request, reader, { signal });
    return { ...result, state: 'loaded', optional: request.opcjonalnie };
  } catch (error) {
    if (!isRefusal(error)) throw error;
    const { kilometry } = v.parse(refusal, error.body);
    return { state: 'refused', messages: error.messages, distanceKm: kilometry };
  }
}

const refusal = v.object({ kilometry: wholeOr(0) });

/** What the way back of a journey abroad costs: by itself, and by the offers for both ways together. */
export function withReturnPrices(wayBack: PriceCheck, bothWays: PriceCheck): PriceCheck {
  if (wayBack.state === 'refused' || wayBack.lines.length === 0) return bothWays;
  if (bothWays.state === 'refused') return wayBack;
  return { ...wayBack, lines: [...wayBack.lines, ...bothWays.lines] };
}
