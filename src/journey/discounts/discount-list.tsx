/*
 * Splits the discounts into popular ones and others and draws both as cards of a single choice.
 * The chosen card follows from the passenger that is handed in, so a click shows only after the
 * parent has passed a changed passenger back. Details open in a dialog of their own and leave the
 * choice alone.
 */
import { useId } from 'react';
import { openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import type { SaleDiscount } from '#records/offers/sale-discount';
import type { Passenger } from '#travel/party/passenger';
import { isChosen, isOnSale } from '#travel/texts/offered-discounts';
import type { Travel } from '#travel/travel';
import { DiscountCard } from './discount-card';
import styles from './discount-list.module.css';

interface Props {
  discounts: readonly SaleDiscount[];
  passenger: Passenger;
  travel: Travel;
  onChoose: (discount: SaleDiscount) => void;
}

/** The usual discounts first, then all others. One of them is chosen. */
export function DiscountList({ discounts, passenger, travel, onChoose }: Props) {
  // Shared by both parts, so the arrow keys and the choice run across the heading between them.
  const groupName = useId();
  const popular = discounts.filter(({ popularity }) => popularity > 0);
  const others = discounts.filter(({ popularity }) => popularity <= 0);
  const cardsOf = (part: readonly SaleDiscount[]) => (
    <ul>
      {part.map((discount) => (
        <DiscountCard
          key={discount.code}
          discount={discount}
          groupName={groupName}
          isChosen={isChosen(discount, passenger)}
          isOnSale={isOnSale(discount, travel)}
          onChoose={() => onChoose(discount)}
          onShowDetails={() => showDetails(discount)}
        />
      ))}
    </ul>
  );
  // The status line stays in place even when it is empty, because screen readers reliably announce
  // a change only in a live region that was there before.
  return (
    <fieldset className={styles.list} aria-label={t('selectDiscount')}>
      {popular.length > 0 && (
        <>
          <h2>{t('mostPopular')}</h2>
          {cardsOf(popular)}
          {others.length > 0 && <h2>{t('all')}</h2>}
        </>
      )}
      {others.length > 0 && cardsOf(others)}
      <p role="status">{discounts.length === 0 && t('noOptionFound')}</p>
    </fieldset>
  );
}

async function showDetails(discount: SaleDiscount): Promise<void> {
  // Loaded when details are first asked for, which keeps the sheet out of what the list itself has
  // to load.
  const { DiscountDetailsSheet } = await import('./discount-details-sheet');
  await openDialog<never>((answer) => <DiscountDetailsSheet discount={discount} onClose={() => answer()} />);
}
