import { isSamePurchase, type PurchaseNumbers, purchaseKey } from '#records/tickets/ticket-group';

let questions = 0;

/** The question whose answer tells how a purchase is now, by the numbers that were known of it: there may be several for one. */
const newest = new Map<string, { readonly numbers: PurchaseNumbers; readonly question: number }>();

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
  const isLate = [...newest.values()].some(
    (one) => one.question > question && isSamePurchase(one.numbers, numbers),
  );
  if (!isLate) countFrom(numbers, question);
  return !isLate;
}

/** While a purchase is changed, no answer tells how it is. The function that comes back ends that. */
export function distrustAnswers(numbers: PurchaseNumbers): () => void {
  countFrom(numbers, Number.POSITIVE_INFINITY);
  return () => countFrom(numbers, nextQuestion());
}

function countFrom(numbers: PurchaseNumbers, question: number): void {
  newest.set(purchaseKey(numbers), { numbers, question });
}
