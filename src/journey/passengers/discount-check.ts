import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import { currentLanguage, t } from '#core/texts/translations';
import { offerCodes } from '#records/offers/offer-codes';
import type { DiscountCheckRequest } from '#records/sale-requests/search-requests';
import { wholeOr } from '#records/services/read-values';
import { text } from '#records/services/reference-values';
import type { Travel } from '#travel/travel';

const answer = v.pipe(
  v.object({ komunikatKod: wholeOr(0), komunikatNazwa: text }),
  v.transform(({ komunikatKod, komunikatNazwa }) =>
    // A refusal without a word is one all the same.
    komunikatKod > 0 ? komunikatNazwa || t('validationCheckDiscounts') : '',
  ),
);

/** Nobody waits longer for the answer, in milliseconds: the price tells too whether the discounts go together. */
const patience = 6_000;

const discountCheckKey = 'discountCheck';

/**
 * The question whether the discounts of a party go together, as `useQuery` takes it. The answer is the reason why they don't,
 * or an empty text. Abroad nobody chooses a discount, so there is nothing to ask.
 */
export function discountCheckQuestion({ kind, passengers, offer }: Travel) {
  const request: DiscountCheckRequest = {
    metoda: 'sprawdzZnizki',
    jezyk: currentLanguage().toUpperCase(),
    podrozni: passengers.flatMap(({ discount }) =>
      discount
        ? { kodZakupowyZnizki: discount.code, podrozZOpiekunem: 0, typOpiekuna: 0, wspolneMiejsce: 0 }
        : [],
    ),
    ofertaKod: offer?.code ?? offerCodes.regular,
  };
  return {
    queryKey: [discountCheckKey, request],
    queryFn: ({ signal }: { signal: AbortSignal }) =>
      postSale(request, answer, { signal: AbortSignal.any([signal, AbortSignal.timeout(patience)]) }),
    enabled: kind !== 'international' && request.podrozni.length > 0,
  };
}
