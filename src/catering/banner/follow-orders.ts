import type { Order, OrderStatus } from '#catering/kitchen/catering-service';
import { currentOrder, isUnderWay, ordersQuestion, statusOf } from '#catering/kitchen/orders';
import { settleOwnOrder } from '#catering/kitchen/place-order';
import { ownSentOrder, useSentOrders } from '#catering/kitchen/sent-orders';
import { statusText } from '#catering/order/order-texts';
import { onEvent } from '#core/event-bus';
import { useBanner } from '#core/navigation/banner';
import { showNotification } from '#core/notifications';
import { isFlagEnabled, onFlagChange } from '#core/operator/feature-flags';
import { followQuestion } from '#core/queries';
import { logBlue, logException, logWarning } from '#core/reports/log';
import { session, sessionStatus } from '#core/session/session-store';
import { onUserChange } from '#core/session/user-change';
import { settings } from '#core/settings';
import { currentLanguage, loadRoomTexts, t } from '#core/texts/translations';

/** What the kitchen has last said of the traveller's orders; nothing before its first answer. */
let known: readonly Order[] | undefined;
let stop = () => {};

/** Keeps the meals of the signed-in traveller in view on all main places, and tells of them while the app is in the background. */
export function followOrders(): void {
  onUserChange(() => {
    known = undefined;
    follow();
  });
  onEvent('SessionStartedEvent', follow);
  onEvent('LanguageChangedEvent', follow);
  onFlagChange('mGastrelEnabled', follow);
  useSentOrders.subscribe(showBanner);
  follow();
}

function follow(): void {
  stop();
  showBanner();
  if (sessionStatus(session()) !== 'signedIn') return;
  void settleOwnOrder();
  if (!isFlagEnabled('mGastrelEnabled')) return;
  const end = followQuestion(
    {
      ...ordersQuestion(session().userId, currentLanguage()),
      refetchOnMount: 'always',
      refetchIntervalInBackground: true,
    },
    take,
  );
  stop = () => {
    logWarning('mGastrel: stopped');
    end();
    stop = () => {};
  };
}

function take(orders: readonly Order[]): void {
  if (orders === known) return;
  const news = newsIn(orders, known);
  logAnswer(orders);
  known = orders;
  showBanner();
  if (news) void notify(news).catch(logException);
}

function logAnswer(orders: readonly Order[]): void {
  const order = currentOrder(orders);
  if (orders.length === 0) logWarning('mGastrel: no orders');
  else if (!order) logWarning('mGastrel: status list empty');
  else if (isUnderWay(order) && !isUnderWay(currentOrder(known ?? []))) logBlue('mGastrel: rescheduled');
}

function showBanner(): void {
  const isWanted = ownSentOrder() !== undefined || (known ?? []).length > 0;
  useBanner.setState(isWanted ? { room: 'OrderBanner' } : {}, true);
}

/** The state that a meal has come into meanwhile. That a new one waits is no news to whoever has just ordered it. */
function newsIn(orders: readonly Order[], before: readonly Order[] | undefined): OrderStatus | undefined {
  const order = currentOrder(orders);
  const status = statusOf(order);
  const former = statusOf(before?.find(({ id }) => id === order?.id));
  const isNews = former ? former.id !== status?.id : status?.state !== 'waiting';
  return before && isNews ? status : undefined;
}

async function notify(status: OrderStatus): Promise<void> {
  if (!settings().notifications || !status.isAnnounced) return;
  logBlue('mGastrel: sending notification');
  if (status.isAnswered) return;
  await loadRoomTexts();
  await showNotification({
    title: t('sMGastrelStatusName', { name: statusText(status) }),
    body: status.message,
    payload: `order status ${status.id}`,
    place: '/mgastrel',
  });
}
