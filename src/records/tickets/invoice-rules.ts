import { endOfDay, isBefore, now, type VxcDateTime } from '#core/time/warsaw-time';
import { isGivenBack, isOutsideAppSeries, type Ticket } from './ticket';

export function canRequestInvoice(ticket: Ticket, at = now()): boolean {
  const { saleDate, invoices } = ticket;
  if (isGivenBack(ticket) || invoices.length > 0 || !saleDate) return false;
  return isInvoiced(ticket) && !isBefore(invoiceDeadline(saleDate), at);
}

function isInvoiced(ticket: Ticket): boolean {
  switch (ticket.variant) {
    case 'season':
    case 'bike':
    case 'dog':
    case 'guideDog':
    case 'baggage':
      return !isOutsideAppSeries(ticket);
    case 'seasonReservation':
    case 'cardReservation':
      return ticket.price.gross > 0;
    case 'domestic':
    case 'international':
    case 'internationalReservation':
      return true;
  }
}

/** The end of the 15th of the month after the sale. */
function invoiceDeadline(saleDate: VxcDateTime): VxcDateTime {
  return endOfDay(saleDate.with({ day: 15 }).add({ months: 1 }));
}
