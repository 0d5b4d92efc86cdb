import type { Offer } from '#records/offers/offer';
import {
  type Column,
  codes,
  date,
  names,
  numbers,
  optional,
  periods,
  type Table,
  whole,
} from '#store/columns';

/** The code by which an offer is sold: a row without one can't be read. */
const offerCode: Column<number> = {
  ...whole,
  read: (stored) => {
    const code = whole.read(stored);
    if (code >= 1) return code;
    throw new RangeError('Map.code cannot be null and must be positive int');
  },
};

export const offers: Table<Offer> = {
  name: 'Offers',
  columns: {
    code: offerCode,
    name: names,
    type: whole,
    presaleDates: periods,
    saleDates: periods,
    trainClass: numbers,
    trainsCategories: codes,
    discounts: numbers,
    shortDescription: names,
    longDescription: names,
    updatedOn: optional(date),
  },
};
