import type { SaleDiscount } from '#records/offers/sale-discount';
import type { TicketSection } from '#records/tickets/ticket-section';
import { type TrainCategory, trainCategories } from '#records/trains/train-categories';

type Availability = Pick<SaleDiscount, 'availability'>;

/** The categories of trains that know a discount. It holds for price levels: for a category in a class, such as "VXA1". */
export function trainsOf({ availability }: Availability): readonly TrainCategory[] {
  return trainCategories.filter((category) => availability.some((level) => level.startsWith(category)));
}

/** The same for a discount that not all trains know. */
export function onlyTrainsOf(discount: Availability): readonly TrainCategory[] | undefined {
  const categories = trainsOf(discount);
  return categories.length < trainCategories.length ? categories : undefined;
}

/** Whether a discount takes anything off the price of a ride. A bus in the place of a train is of no category. */
export function countsOn(
  { availability }: Availability,
  { trainCategory, carriageClass }: Pick<TicketSection, 'trainCategory' | 'carriageClass'>,
): boolean {
  const category = trainCategories.find((own) => own === trainCategory) ?? '';
  return availability.some((level) => level.startsWith(category) && level.endsWith(`${carriageClass}`));
}
