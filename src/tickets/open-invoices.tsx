import { openOwnScreen } from '#core/navigation/own-screen';
import { Room } from '#core/navigation/rooms';
import { logException } from '#core/reports/log';
import { now } from '#core/time/warsaw-time';
import { withLoadingOverlay } from '#design/feedback/loading-overlay';
import { canRequestInvoice } from '#records/tickets/invoice-rules';
import { isOutsideAppSeries, type Ticket } from '#records/tickets/ticket';
import { purchaseNumbers, type TicketGroup, withCounted } from '#records/tickets/ticket-group';
import { renewPurchase } from './update/renew-purchase';

/** The tickets of a purchase whose invoices the app can have, with what is counted on them. */
function soldInApp({ tickets }: TicketGroup): readonly Ticket[] {
  return tickets
    .filter((ticket) => !isOutsideAppSeries(ticket))
    .flatMap((ticket) => withCounted(ticket, tickets));
}

export function hasInvoice(purchase: TicketGroup): boolean {
  return soldInApp(purchase).some(({ invoices }) => invoices.length > 0);
}

/** Whether an invoice can still be asked for. */
export function lacksInvoice(purchase: TicketGroup, at = now()): boolean {
  return soldInApp(purchase).some((ticket) => canRequestInvoice(ticket, at));
}

/**
 * Shows the invoices of a purchase, or asks for those of several. Reads anew what may have got one by then, and gives the
 * purchases that still lack theirs.
 */
export async function openInvoices(
  screen: 'InvoicesScreen' | 'InvoiceRequestScreen',
  purchases: readonly TicketGroup[],
): Promise<readonly TicketGroup[]> {
  const lacking = purchases.filter((purchase) => lacksInvoice(purchase));
  let hasAsked = false;
  const onAsk = () => {
    hasAsked = true;
  };
  const invoiced = await openOwnScreen<readonly Ticket[]>((answer) => (
    <Room name={screen} tickets={purchases.flatMap(soldInApp)} onAsk={onAsk} answer={answer} />
  ));
  if (!hasAsked) return lacking;
  // Nobody should ask twice for what they have just got.
  return invoiced ? withLoadingOverlay(() => stillLacking(lacking)) : stillLacking(lacking);
}

async function stillLacking(purchases: readonly TicketGroup[]): Promise<readonly TicketGroup[]> {
  const left: TicketGroup[] = [];
  for (const purchase of purchases) {
    const renewed = await renewPurchase(purchaseNumbers(purchase)).catch(logException);
    if (renewed && lacksInvoice(renewed)) left.push(renewed);
  }
  return left;
}
