/**
 * Plain words for what is chosen, each with the number by which the sale service knows it. Where two have one number, the
 * service makes no difference between them.
 */

export const ticketTypeCodes = { regular: 1, season: 2, reservation: 3 } as const;
export type TicketType = keyof typeof ticketTypeCodes;

/** The lists in which the sale service keeps what a traveller has bought. */
export const purchaseListCodes = {
  journeys: [1, 4, 3],
  seasonTickets: [2, 5, 6],
  reservations: [3],
} as const;

export const seatTypeCodes = { default: 0, nextTo: 1, selected: 2, shared: 3 } as const;
export type TravelSeatType = keyof typeof seatTypeCodes;

export const compartmentGenderCodes = { any: 0, male: 1, female: 2, mix: 0 } as const;
export type CompartmentGender = keyof typeof compartmentGenderCodes;

/** Who looks after a child abroad: another passenger, or somebody who travels on a ticket of their own. */
export const carerCodes = { none: 0, isPassenger: 1, other: 2 } as const;
export type TravelPassengerCarer = keyof typeof carerCodes;

/** The ticket of a carer: one of ours, known by its series and number, or another one. */
export const carerTicketCodes = { none: 0, normal: 1, other: 2 } as const;
export type TravelPassengerCarerTicketType = keyof typeof carerTicketCodes;

/** How a child travels abroad. */
export const childCarerCodes = { none: 0, individual: 0, withCarer: 1 } as const;
export type TravelPassengerChildCarer = keyof typeof childCarerCodes;

/** Whether a child takes the place of its carer. */
export const childSharedPlaceCodes = { none: 0, separate: 0, together: 1, togetherIfPossible: 1 } as const;
export type TravelPassengerChildSharedPlace = keyof typeof childSharedPlaceCodes;

export const saleOperationCodes = { sale: 0, exchange: 1 } as const;

export const paymentReturnReasonCodes = { unknown: 0, appCrash: 1 } as const;

export const documentChangeCodes = { save: 0, remove: 1 } as const;

/** How the documents service tells apart what ticket offices sell. */
export const documentTypeCodes = { ticket: 1, card: 5 } as const;

/** The tax number of a buyer: none, a Polish one, a foreign one. */
export const buyerIdentifierCodes = { none: 0, personal: 0, company: 1, foreign: 2 } as const;

/** One of the numbers of such a table. */
export type CodeOf<Codes> = Codes[keyof Codes];

/** The discounts, by their short and their long codes, that are sold together with a railway company. */
export const railwayCompanyDiscountCodes: readonly number[] = [40, 41, 42, 1400, 1410, 1420];
