import { useState } from 'react';
import { Room } from '#core/navigation/rooms';
import { goTo } from '#core/navigation/screens';
import { sessionStatus, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { Page } from '#design/frame/page';
import type { Order } from './kitchen/catering-service';
import { currentOrder, shownStatusOf, useOrders } from './kitchen/orders';
import { useOwnSentOrder } from './kitchen/sent-orders';
import { cartFor, goOnWithCart, openMenu } from './menu/open-menu';
import { OrderPage } from './order/order-page';
import { SentOrderPage } from './order/sent-order-page';
import { TrainList } from './trains/train-list';

/** Food and drink to the seat: the meal that is on its way, or else the trains that one can be ordered on. */
export function CateringPage() {
  const userId = useSession((held) => (sessionStatus(held) === 'signedIn' ? held.userId : 0));
  if (userId !== 0) return <Meals key={userId} />;
  return <Room name="LoginScreen" answer={(isSignedIn) => (isSignedIn ? goOnWithCart() : goTo('/buy'))} />;
}

function Meals() {
  const sent = useOwnSentOrder();
  const { data: orders, error, isFetchedAfterMount, refetch } = useOrders({ asksAnew: true });
  /** The one that has ended, from which the traveller has gone on to another. */
  const [left, setLeft] = useState<number>();
  const listed = currentOrder(orders ?? []);
  const order = useLast(listed);
  const status = shownStatusOf(order);
  if (sent) return <SentOrderPage order={sent} />;
  if (order && status && order.id !== left) {
    const isListed = listed !== undefined || orders === undefined;
    return (
      <OrderPage order={order} status={status} isListed={isListed} onOrderAnew={() => setLeft(order.id)} />
    );
  }
  return (
    <Page title={t('mGastrel')} onBack={() => goTo('/buy')}>
      {error ? (
        <ErrorState error={error} onRetry={refetch} />
      ) : isFetchedAfterMount ? (
        // Only the kitchen's word of now tells that no meal is on its way, maybe one ordered on another device.
        <TrainList onChoose={(train) => openMenu(cartFor(train))} />
      ) : (
        <Loading />
      )}
    </Page>
  );
}

/** What somebody reads stays when the kitchen no longer lists it, so that no other screen opens over it. */
function useLast(order: Order | undefined): Order | undefined {
  const [last, setLast] = useState(order);
  if (order && order !== last) setLast(order);
  return order ?? last;
}
