import type { PluralKey, TextKey } from '#core/texts/text-keys';
import type { Ticket } from '#records/tickets/ticket';
import { isSeat } from '#tickets/ticket-rules';

/** Texts that say "ticket", each with the one that says "reservation". */
const reservationTexts = {
  returnTicketBtn: 'returnReservationBtn',
  exchangeTicketBtn: 'exchangeReservationBtn',
  buyReturnTicketBtn: 'reserveWayBackBtn',
  changePassengerBtn: 'changeReservationNameBtn',
  changePassengerCurrentData: 'changeReservationNameCurrentData',
  shareTicketBtn: 'shareReservationBtn',
  shareFilename: 'shareReservationFilename',
  shareSubject: 'shareReservationSubject',
  shareText: 'shareReservationText',
  sTicketDescription: 'sReservationDescription',
  sTicketViewTabs: 'sReservationViewTabs',

  'youAreReturningTicket.tickets': 'youAreReturningTicket.reservations',
  'iWantToReturnTicket.tickets': 'iWantToReturnTicket.reservations',
  ticketReturnInProgress: 'reservationReturnInProgress',
  returnOfTicketIsChecked: 'returnOfReservationIsChecked',
  ticketReturnStartedInfo: 'reservationReturnStartedInfo',
  ticketReturned: 'reservationReturned',
  ticketsReturned: 'reservationsReturned',
  'ticketsStillValid.tickets': 'ticketsStillValid.reservations',
  'tryReturnAgain.tickets': 'tryReturnAgain.reservations',

  ticketExchange2: 'reservationExchange',
  ticketExchangeInvoiceTip: 'reservationExchangeInvoiceTip',
  ticketIsBeingExchanged: 'reservationIsBeingExchanged',
  oldTicketRefund: 'oldReservationRefund',
  oldTicketStaysValid: 'oldReservationStaysValid',
  oldTicketRefunded: 'oldReservationRefunded',
  exchangeNotFinished: 'reservationExchangeNotFinished',
  yourNewTicket: 'yourNewReservation',
  yourTicketWasExchanged: 'yourReservationWasExchanged',
  ticketNotExchanged: 'reservationNotExchanged',
  ticketNotExchangedWhy: 'reservationNotExchangedWhy',
  ticketNotExchangedHelp: 'reservationNotExchangedHelp',
} as const satisfies Partial<Record<TextKey | PluralKey, TextKey | PluralKey>>;

type ReservationTexts = typeof reservationTexts;
type About<Key> = Key | (Key extends keyof ReservationTexts ? ReservationTexts[Key] : never);

/**
 * The key of a text about something that was bought. A seat for a season ticket lies beside that ticket, which costs many times as
 * much, so it is never called a ticket itself.
 */
export function textAbout<Key extends TextKey | PluralKey>(
  tickets: readonly Pick<Ticket, 'variant'>[],
  key: Key,
): About<Key> {
  const texts: Partial<Record<string, string>> = reservationTexts;
  return ((tickets.some(isSeat) && texts[key]) || key) as About<Key>;
}
