import { t } from '#core/texts/translations';
import { isBefore, type VxcDateTime } from '#core/time/warsaw-time';
import {
  inTurn,
  validateMaxLength,
  validateMinLength,
  validatePlaceNumber,
  validateRequired,
} from '#design/fields/text/validators';
import { isReplacementBus } from '#records/connections/replacement-bus';
import type { TicketGroup } from '#records/tickets/ticket-group';
import type { TicketSection } from '#records/tickets/ticket-section';
import { comingTrains } from '#tickets/coming-trains';

/** What somebody writes to the crew of their train. */
export interface Report {
  readonly train: TicketSection;
  readonly carriage: string;
  readonly seat: string;
  /** One of those that the operator names; empty until it is chosen. */
  readonly kind: string;
  readonly description: string;
}

/** The train that somebody sits in, or else the one that they take within a day: its crew can be written to. */
export function trainWithCrew(
  purchases: readonly TicketGroup[],
  time: VxcDateTime,
): TicketSection | undefined {
  const [train] = comingTrains(purchases, time);
  return train && isBefore(train.departure, time.add({ hours: 24 })) ? train.section : undefined;
}

export function beginReport(train: TicketSection): Report {
  const { carriage, seat } = placeOn(train);
  return { train, carriage, seat, kind: '', description: '' };
}

/** Where the ticket says that its owner sits. What it doesn't name is empty. */
export function placeOn({ seats: [seat] }: TicketSection): Pick<Report, 'carriage' | 'seat'> {
  return { carriage: String(seat?.carriageNo || ''), seat: String(seat?.seatNo || '') };
}

export function hasCarriages({ trainCategory, trainNo }: TicketSection): boolean {
  return !isReplacementBus({ category: trainCategory, trainNumber: trainNo });
}

export const longestDescription = 100;

export const validateCarriage = inTurn(validateRequired, validatePlaceNumber);
const validateLongest = validateMaxLength(longestDescription);
/** Blanks at the ends aren't sent. */
export const validateDescription = (text: string) =>
  inTurn(validateRequired, validateMinLength(5), validateLongest)(text.trim());

/** Names what a report still lacks, if anything. */
export function missingText({ train, carriage, seat, kind, description }: Report): string | undefined {
  if (hasCarriages(train) && validateCarriage(carriage)) return t('enterCarriage');
  if (validatePlaceNumber(seat)) return t('checkSeat');
  if (kind === '') return t('incidentReportingSelectTypeTitle');
  if (validateLongest(description.trim())) return t('shortenDescription');
  return validateDescription(description) && t('describeSituation');
}
