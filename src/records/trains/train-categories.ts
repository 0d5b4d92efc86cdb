/** The category of the buses that run in the place of trains. */
export const replacementBus = 'ZKA';
