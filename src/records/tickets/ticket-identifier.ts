import type { VxcDateTime } from '#core/time/warsaw-time';

/** A purchase in the sale service's list of a traveller's tickets. */
export interface TicketIdentifier {
  readonly userId: number;
  readonly transactionNumber: number;
  readonly ticketSeries: string;
  readonly ticketNumber: number;
  readonly ticketValidityFrom: VxcDateTime | undefined;
  readonly ticketValidityTo: VxcDateTime | undefined;
  readonly ticketType: number;
  readonly returned: boolean;
}
