import type { PurchaseNumbers } from '#records/tickets/ticket-group';

let questions = 0;

/** The question whose answer tells how a purchase is now, by each name of the purchase. */
const newest = new Map<string, number>();

/** The number of a question that is asked now. */
export function nextQuestion(): number {
  questions += 1;
  return questions;
}

/**
 * Whether an answer is the newest that has come about a purchase. From then on the answers to earlier questions don't count, as
 * they may come late and tell of a ticket as it was.
 */
export function isNewestAnswer(numbers: PurchaseNumbers, question: number): boolean {
  const isLate = namesOf(numbers).some((name) => (newest.get(name) ?? 0) > question);
  if (!isLate) countFrom(numbers, question);
  return !isLate;
}

/** While a purchase is changed, no answer tells how it is. The function that comes back ends that. */
export function distrustAnswers(numbers: PurchaseNumbers): () => void {
  countFrom(numbers, Number.POSITIVE_INFINITY);
  return () => countFrom(numbers, nextQuestion());
}

function countFrom(numbers: PurchaseNumbers, question: number): void {
  for (const name of namesOf(numbers)) newest.set(name, question);
}

/** Who asks may know only one of them. */
function namesOf({ transactionNo, ticketSeries, ticketNo }: PurchaseNumbers): readonly string[] {
  const names = [];
  if (transactionNo !== 0) names.push(`${transactionNo}`);
  if (ticketNo !== 0) names.push(`${ticketSeries}${ticketNo}`);
  return names;
}
