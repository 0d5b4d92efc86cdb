import type { Passenger } from '../travel/passenger';
import type { Travel } from '../travel/travel';

/** Puts together those with the same key, in the order in which the keys first appear. */
export function groupPassengers<APassenger>(
  passengers: readonly APassenger[],
  keyOf: (passenger: APassenger) => string,
): readonly (readonly APassenger[])[] {
  const groups = new Map<string, APassenger[]>();
  for (const passenger of passengers) {
    const key = keyOf(passenger);
    const group = groups.get(key);
    if (group) group.push(passenger);
    else groups.set(key, [passenger]);
  }
  return [...groups.values()];
}

/** Tells discounts apart. Abroad each offer has its own, under the same codes. */
export function discountKey({ discount }: Travel['passengers'][number] | Passenger): string {
  if (!discount) return '';
  return 'offer' in discount ? `${discount.offer}/${discount.code}` : String(discount.code);
}
