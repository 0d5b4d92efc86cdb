import { type TrainCategory, trainCategories } from '#records/trains/train-categories';
import type { Travel } from './travel';

/** The categories of trains to choose from. With a season ticket there are only those that it is valid for. */
export function offeredCategories({ kind, offer }: Travel): readonly TrainCategory[] {
  if (kind !== 'reservationOnly' || !offer || offer.trainsCategories.length === 0) return trainCategories;
  return trainCategories.filter((category) => offer.trainsCategories.includes(category));
}
