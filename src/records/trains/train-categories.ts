/** The operator's own trains, the fastest first. */
export const trainCategories = ['VXA', 'VXB', 'VXC', 'VXD'] as const;
export type TrainCategory = (typeof trainCategories)[number];

/** The trains abroad that run through the night. */
export const nightTrainCategories: readonly string[] = ['EN', 'NJ'];

/** The category of the buses that run in the place of trains. */
export const replacementBus = 'ZKA';
