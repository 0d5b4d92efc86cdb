import { luggageOfferCodes, seasonOfferCodes } from '#records/offers/offer-codes';

/**
 * What a ticket is:
 * - `domestic`, `international`, `season`: the ticket for a journey, or for many
 * - `seasonReservation`, `cardReservation`: places on a train for a season ticket, or for the operator's card
 * - `internationalReservation`: places on a train abroad
 * - `bike`, `dog`, `guideDog`, `baggage`: what travels along
 */
const families = {
  domestic: 'main',
  international: 'main',
  season: 'main',
  seasonReservation: 'reservation',
  cardReservation: 'reservation',
  internationalReservation: 'reservation',
  bike: 'additional',
  dog: 'additional',
  guideDog: 'additional',
  baggage: 'additional',
} as const;

export type TicketVariant = keyof typeof families;
export type TicketFamily = (typeof families)[TicketVariant];

export function familyOf({ variant }: { readonly variant: TicketVariant }): TicketFamily {
  return families[variant];
}

export function isInternational({ variant }: { readonly variant: TicketVariant }): boolean {
  return variant === 'international' || variant === 'internationalReservation';
}

const variantOfType: Readonly<Record<number, TicketVariant>> = {
  1: 'domestic',
  2: 'domestic',
  3: 'domestic',
  4: 'domestic',
  5: 'domestic',
  24: 'international',
  20: 'bike',
  21: 'dog',
  22: 'guideDog',
  23: 'baggage',
  10: 'seasonReservation',
  30: 'seasonReservation',
  31: 'internationalReservation',
  32: 'cardReservation',
  1001: 'season',
  1002: 'season',
  1003: 'season',
  1004: 'season',
  1005: 'season',
};

/** Offers that make a ticket what it is, whatever type the sale service gives it. */
const typeOfOffer: Readonly<Record<number, number>> = {
  [luggageOfferCodes.guideDog]: 22,
  [luggageOfferCodes.dog]: 21,
  [luggageOfferCodes.baggage]: 23,
  [luggageOfferCodes.bike]: 20,
  ...Object.fromEntries(seasonOfferCodes.map((offer) => [offer, 1001])),
};

/** The numbers that tell tickets apart. */
interface TicketNumbers {
  readonly type: number | undefined;
  readonly offerCode: number;
  readonly transactionNo: number;
  readonly ticketNo: number;
}

const included: readonly (TicketVariant | undefined)[] = ['bike', 'dog', 'baggage'];

/** What a ticket is, and the type under which it is kept. It is told alike for a service's answer and for a stored row. */
export function classifyTicket(ticket: TicketNumbers): { type: number; variant: TicketVariant } {
  const { type: givenType = 0, offerCode } = ticket;
  if (givenType < 1 && offerCode < 1) throw new Error(numbersMissing);
  const type = typeOfOffer[offerCode] ?? ticket.type ?? 1;
  const variant = variantOfType[type];
  if (!variant || (isIncluded(ticket) && !included.includes(variant))) {
    throw new Error(`Ticket.createTicketFromJson: Unknown ticket type ${type}`);
  }
  const needsBoth = families[variant] === 'additional' && !isIncluded(ticket);
  if (needsBoth && (givenType < 1 || offerCode < 1)) throw new Error(numbersMissing);
  return { type, variant };
}

const numbersMissing = 'biletRodzaj and ofertaKod cannot be null and must be positive int';

/** Whether it has no number of its own, but is counted on another ticket of the purchase. */
export function isIncluded({ transactionNo, ticketNo }: Pick<TicketNumbers, 'transactionNo' | 'ticketNo'>) {
  return transactionNo === 0 && ticketNo === 0;
}

/** Whether a season ticket lies on a card, so that there is no code to show. */
export function isOnCard({ offerCode, qrCode64 }: { readonly offerCode: number; readonly qrCode64: string }) {
  return seasonOfferCodes.includes(offerCode) && qrCode64 === '';
}
