/*
 * Shows the present order of the tickets in a line and opens a sheet where another can be taken.
 * The order belongs to the caller: it comes in as a prop, and a new one goes out through onChange.
 * Titles, options and the direction of the icon are all read from ticketOrders, so an order added
 * there appears here too.
 */
import { openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import styles from './ticket-order-choice.module.css';
import { type TicketOrder, ticketOrders } from './ticket-orders';

interface Props {
  order: TicketOrder;
  onChange: (order: TicketOrder) => void;
}

/** Says for whom the prices are, and what comes first; one tap changes that. */
export function TicketOrderChoice({ order, onChange }: Props) {
  const { isOpen, open } = useOpening(async () => {
    const { OptionSheet } = await import('#design/choices/option-sheet');
    const chosen = await openDialog<TicketOrder>((answer) => (
      <OptionSheet title={t('sorting')} options={options()} value={order} answer={answer} />
    ));
    // No answer from the sheet, or the order that already holds, leaves the caller untold.
    if (chosen && chosen !== order) onChange(chosen);
  });
  return (
    <div className={styles.line}>
      <span>{t('priceForAdult')}</span>
      <button
        type="button"
        className={styles.order}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        aria-description={t('sHintToChange')}
        onClick={open}
      >
        <OrderIcon order={order} />
        {t(ticketOrders[order].title)}
      </button>
    </div>
  );
}

function options() {
  return (Object.keys(ticketOrders) as TicketOrder[]).map((value) => ({
    value,
    title: t(ticketOrders[value].title),
    leading: <OrderIcon order={value} />,
  }));
}

function OrderIcon({ order }: { order: TicketOrder }) {
  // 'popular' has no sorting, so it isn't falling and gets the same style as the ascending orders.
  const isFalling = ticketOrders[order].sorting?.direction === 'DESCENDING';
  return (
    <span className={isFalling ? undefined : styles.rising}>
      <Icon name="sort" />
    </span>
  );
}
