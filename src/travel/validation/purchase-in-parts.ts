import { plainDiscountCode } from '#records/offers/sale-discount';
import type { Travel } from '#travel/travel';

/** The discounts of pensioners and their spouses: twice a year, and each time for a single ticket. */
const singleTicketOnly = [39, 51];

/** Whether the way may be bought in parts, with a ticket for each. */
export function allowsPurchaseInParts({ passengers }: Travel): boolean {
  return passengers.every(
    ({ discount }) =>
      !discount ||
      (discount.type !== 'employee' && !singleTicketOnly.includes(plainDiscountCode(discount.code))),
  );
}
