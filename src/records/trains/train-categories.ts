/** The operator's own trains, the fastest first. */
export const trainCategories = ['VXA', 'VXB', 'VXC', 'VXD'] as const;
export type TrainCategory = (typeof trainCategories)[number];

/** The trains abroad that run through the night. */
export const nightTrainCategories: readonly string[] = ['EN', 'NJ'];

/** The category of the buses that run in the place of trains. */
export const replacementBus = 'ZKA';

/** On which trains a ticket is valid, as travellers are told it: the operator's own first. A bus in place of one needn't be named. */
export function validTrains(categories: readonly string[]): readonly string[] {
  const own = trainCategories.filter((category) => categories.includes(category));
  return [...new Set([...own, ...categories])].filter((category) => !['', replacementBus].includes(category));
}
