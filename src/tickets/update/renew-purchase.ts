import { ApiError } from '#core/gateway/api-error';
import { logLine } from '#core/reports/log';
import { session, sessionOfNow } from '#core/session/session-store';
import {
  type PurchaseNumbers,
  purchaseKey,
  purchaseNumbers,
  type TicketGroup,
} from '#records/tickets/ticket-group';
import { findTicketGroup, removeTicketGroup, storeTicketGroup } from '#store/ticket-store';
import { fetchPurchase } from './fetch-purchase';
import { isStillListed, type ListedPurchase } from './listed-purchases';
import { isNewestAnswer, nextQuestion } from './newest-answer';

/**
 * Reads a purchase of whoever is signed in from the sale service, and stores it in place of the copy that is there. Where the
 * service no longer has it, that copy is removed, and the answer is nothing. When it fails, what is stored stays. Whoever has
 * changed a purchase asks once more: of several answers, the one to the last question stays. Whoever has just read what the service
 * lists hands that on.
 */
export async function renewPurchase(
  numbers: PurchaseNumbers,
  known: readonly ListedPurchase[] = [],
): Promise<TicketGroup | undefined> {
  const assertOwner = ownerOfNow();
  const { userId } = session();
  const question = nextQuestion();
  const tickets = await fetchPurchase(numbers);
  assertOwner();
  if (tickets.length === 0) {
    const stored = isNewestAnswer(numbers, question) && (await findTicketGroup(userId, numbers));
    if (!stored) return undefined;
    // Nobody loses a ticket by a wrong answer.
    if (await isStillListed(stored, known)) {
      throw new ApiError('malformed', 'pobierzBilet: a listed purchase without tickets');
    }
    assertOwner();
    if (isNewestAnswer(numbers, question)) await removeTicketGroup(stored);
    return undefined;
  }
  const purchase = { userId, tickets };
  if (!isNewestAnswer(purchaseNumbers(purchase), question)) return purchase;
  const id = await storeTicketGroup(purchase);
  logLine(`Ticket stored: ${purchaseKey(numbers)}`);
  return { id, ...purchase };
}

/** The same for a purchase that was just paid: without its tickets that fails. */
export async function downloadPurchase(transactionNo: number): Promise<TicketGroup> {
  const purchase = await renewPurchase({ transactionNo, ticketSeries: '', ticketNo: 0 });
  if (!purchase) throw new ApiError('malformed', 'pobierzBilet: a paid purchase without tickets');
  return purchase;
}

/** What fails later unless whoever is signed in now still is, so that nobody gets another one's tickets. */
export function ownerOfNow(): () => void {
  const isTheirs = sessionOfNow();
  return () => {
    if (!isTheirs()) throw new ApiError('accessDenied', 'The traveller has left');
  };
}
