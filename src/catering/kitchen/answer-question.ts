import { t } from '#core/texts/translations';
import { answerKitchen } from './catering-service';
import { askOrders, statusOf } from './orders';

/**
 * Tells the kitchen what the traveller has answered to the question of a state. Rejects with the reason where the kitchen doesn't
 * know of it: an answer that got lost on its way back has arrived all the same.
 */
export async function answerQuestion(statusId: number, isYes: boolean): Promise<void> {
  const failure = await answerKitchen(statusId, isYes).then(
    (isTaken) => (isTaken ? undefined : t('answerNotTaken')),
    (error) => error,
  );
  const orders = await askOrders().catch(() => []);
  if (failure === undefined) return;
  const isKnown = orders.some((order) => statusOf(order)?.id === statusId && statusOf(order)?.isAnswered);
  if (!isKnown) throw failure;
}
