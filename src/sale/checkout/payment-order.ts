import { session } from '#core/session/session-store';
import { settings } from '#core/settings';
import { currentLanguage } from '#core/texts/translations';
import type { InvoiceData } from '#records/invoice-data';
import { isGivenBack, type RegisteredTicket, type Ticket } from '#records/tickets/ticket';
import { purchaseNumbers } from '#records/tickets/ticket-group';
import { isIncluded, isInternational } from '#records/tickets/ticket-variant';
import type { ExchangedTicket, PaymentItem, PaymentOrder } from '#sale/payment/payment-state';
import { amountOf, type RegisteredSale, ticketsOf } from '#sale/registration/registered-sale';

/** How long places are held beyond their time for a payment that has begun before, in seconds. */
const grace = 300;

interface Payer {
  readonly name: string;
  readonly invoice?: InvoiceData | undefined;
  /** What they give for the climate, in grosze. */
  readonly co2?: number;
}

/** The same at each attempt to pay for a sale. */
export function orderIdOf({ travels: [{ ticket }] }: RegisteredSale): string {
  return String(ticket.transactionNo);
}

/** What is paid for a sale, and by whom. */
export function orderOf(sale: RegisteredSale, { name, invoice, co2 = 0 }: Payer): PaymentOrder {
  const tickets = ticketsOf(sale);
  const [{ travel, ticket }] = sale.travels;
  const { userId, account } = session();
  return {
    id: orderIdOf(sale),
    userId,
    items: [
      ...tickets.flatMap(itemsOf),
      ...(co2 > 0 ? [{ transactionNo: 0, amount: co2, type: 'fee' } as const] : []),
    ],
    purchases: [...new Set(tickets.map(({ transactionNo }) => transactionNo))],
    onlyPlaces: sale.travels.flatMap((registered) =>
      registered?.travel.kind === 'reservationOnly' ? registered.ticket.transactionNo : [],
    ),
    isSeason: travel.kind === 'season',
    clientName: name,
    clientEmail: account?.email ?? '',
    deviceId: settings().uuid,
    language: currentLanguage(),
    domestic: !isInternational(ticket),
    deadline: ticket.paymentDeadline?.add({ seconds: grace }).epochMilliseconds,
    // It may still be wished for from a seat on the same way that did cost something.
    invoice: amountOf(sale) > 0 ? invoice : undefined,
    exchanged: sale.exchanged.filter((old) => !isGivenBack(old) && !isIncluded(old)).map(numbersOf),
    exchangedPurchase: sale.exchanged.length > 0 ? purchaseNumbers({ tickets: sale.exchanged }) : undefined,
  };
}

function itemsOf({ transactions }: RegisteredTicket): readonly PaymentItem[] {
  return transactions.map(({ transactionNo, price }) => ({
    transactionNo,
    amount: price.gross,
    type: 'ticket',
  }));
}

function numbersOf({ transactionNo, ticketSeries, ticketNo }: Ticket): ExchangedTicket {
  return { transactionNo, ticketSeries, ticketNo };
}
