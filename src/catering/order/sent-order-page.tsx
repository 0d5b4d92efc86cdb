import { openCart } from '#catering/cart/place-order-screen';
import { beginCart, priceOf } from '#catering/kitchen/cart';
import { forgetOrder, type SentOrder } from '#catering/kitchen/sent-orders';
import { dishOnMenu } from '#catering/kitchen/use-menu';
import { openMenu } from '#catering/menu/open-menu';
import { goTo } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { OrderFacts } from './order-facts';
import { sentText } from './order-texts';

/** A meal that the kitchen doesn't list yet. While nobody knows whether it has arrived, no other one can be ordered. */
export function SentOrderPage({ order }: { order: SentOrder }) {
  const { state, train, dishes, paymentType } = order;
  const isLost = state === 'lost';
  const isTaken = state === 'taken';
  const leave = () => goTo('/buy');
  return (
    <Page
      title={t('mGastrelOrder')}
      onBack={leave}
      footer={
        <ActionBar>
          {isLost ? (
            <Button onPress={() => openLostCart(order)}>{t('mGastrelBackToCart')}</Button>
          ) : (
            <Button variant="secondary" onPress={leave}>
              {t('back')}
            </Button>
          )}
        </ActionBar>
      }
    >
      <OrderFacts
        state={sentText(order)}
        icon={isLost ? 'x' : isTaken ? 'time' : undefined}
        isBad={isLost}
        details={!isTaken && t(isLost ? 'nothingOrdered' : 'askingKitchenDetails')}
        place={train}
        dishes={dishes.map((dish) => ({ ...dishOnMenu(dish.id, train.kitchenId), ...dish }))}
        price={isLost ? undefined : priceOf({ dishes })}
        paymentType={paymentType}
      />
    </Page>
  );
}

/** The traveller has their cart again as it was, below it the menu. */
function openLostCart(order: SentOrder): void {
  const cart = beginCart(order);
  void openMenu(cart);
  void openCart(cart);
  void forgetOrder(order);
}
