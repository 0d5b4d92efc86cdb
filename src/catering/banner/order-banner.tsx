import { currentOrder, hasEnded, shownStatusOf, useOrders } from '#catering/kitchen/orders';
import { forgetOrder, useOwnSentOrder } from '#catering/kitchen/sent-orders';
import { sentText, statusText } from '#catering/order/order-texts';
import { goTo } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import { IconButton } from '#design/icons/icon-button';
import { closeOrder, useClosedOrder } from './closed-order';
import styles from './order-banner.module.css';

/** How the traveller's meal gets on, above the bar of the main places. */
export function OrderBanner() {
  const sent = useOwnSentOrder();
  const { data = [] } = useOrders();
  const { id: closed } = useClosedOrder();
  if (sent) {
    const isLost = sent.state === 'lost';
    return (
      <Line
        text={sentText(sent)}
        isBad={isLost}
        onClose={isLost ? () => void forgetOrder(sent) : undefined}
      />
    );
  }

  const order = currentOrder(data);
  const status = shownStatusOf(order);
  if (!order || !status || order.id === closed) return null;
  const isDeclined = status.state === 'declined';
  if (hasEnded(order) && !isDeclined) return null;
  return (
    <Line
      text={statusText(status)}
      isBad={isDeclined}
      onClose={isDeclined ? () => closeOrder(order.id) : undefined}
    />
  );
}

interface Props {
  text: string;
  isBad: boolean;
  onClose?: (() => void) | undefined;
}

function Line({ text, isBad, onClose }: Props) {
  const [before, after] = t('sMGastrelStatusName').split('{name}');
  return (
    <div className={styles.banner} data-bad={isBad}>
      <button
        type="button"
        aria-description={t('sHintToViewMGastrelOrder')}
        onClick={() => goTo('/mgastrel')}
      >
        <Icon name="food" />
        <span>
          {before}
          <b>{text}</b>
          {after}
        </span>
        {!onClose && <Icon name="right" />}
      </button>
      {onClose && <IconButton icon="x" label={t('close')} onPress={onClose} />}
    </div>
  );
}
