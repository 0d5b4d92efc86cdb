import { onlyTrainsOf, trainsOf } from '#journey/discounts/discount-trains';
import type { Travel } from '#travel/travel';

type Discount = NonNullable<Travel['passengers'][number]['discount']>;

interface LimitedDiscounts {
  /** Those that hold in some categories of trains only, each once. */
  readonly discounts: readonly Discount[];
  /** The categories in which at least one of the travellers pays less. */
  readonly categories: readonly string[];
}

export function limitedDiscounts({ passengers }: Pick<Travel, 'passengers'>): LimitedDiscounts {
  const chosen = passengers.flatMap(({ discount }): readonly Discount[] => (discount ? [discount] : []));
  const different = [...new Map(chosen.map((discount) => [discount.code, discount])).values()];
  return {
    discounts: different.filter((discount) => onlyTrainsOf(discount)),
    categories: [...new Set(different.flatMap(trainsOf))],
  };
}
