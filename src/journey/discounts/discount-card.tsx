/*
 * Draws one discount as a radio button with its title, amounts, holders and remarks, and beside it
 * a link to the details. It keeps no state: the choice and the opening of the details are left to
 * the callbacks.
 */
import { useFlag } from '#core/operator/feature-flags';
import { t } from '#core/texts/translations';
import covering from '#design/fields/covering-input.module.css';
import { Icon } from '#design/icons/icon';
import { IconLink } from '#design/icons/icon-link';
import type { SaleDiscount } from '#records/offers/sale-discount';
import {
  discountAmounts,
  discountClasses,
  discountDetails,
  discountTitle,
} from '#travel/texts/discount-text';
import { onlyTrainsOf } from '#travel/texts/discount-trains';
import styles from './discount-card.module.css';

interface Props {
  /**
   * Radio buttons form one group by this name, so cards under different headings must share it to
   * exclude each other.
   */
  discount: SaleDiscount;
  /** That of all cards among which one is chosen. */
  groupName: string;
  isChosen: boolean;
  /**
   * A discount that isn't on sale is marked and gets a remark, but its radio button still works.
   * Whoever takes the answer has to check it.
   */
  isOnSale: boolean;
  onChoose: () => void;
  onShowDetails: () => void;
}

export function DiscountCard({ discount, groupName, isChosen, isOnSale, onChoose, onShowDetails }: Props) {
  const showsCode = useFlag('showExtendedAppDetails');
  // Also taken out of the title below: a title "Student, 51%" with the amounts "51%" becomes
  // "Student", so the figure isn't shown or read out twice.
  const amounts = discountAmounts(discount);
  // The operator has some names with their percentage, which stands beside them here.
  const title = discountTitle(discount).replace(`, ${amounts}`, '');
  const details = discountDetails(discount);
  // Only the first line of the details fits the card. Empty details split into one empty text,
  // which the checks on whom below leave out.
  const [whom] = details.split('\n');
  const trains = onlyTrainsOf(discount);
  const remarks = [
    discountClasses(discount),
    trains && t('onlyInTrains', { trains: trains.join(', ') }),
    !isOnSale && t('notOnTravelDay'),
    showsCode && String(discount.code),
  ].filter(Boolean);
  return (
    <li className={styles.card} data-on-sale={isOnSale}>
      <label>
        <input
          type="radio"
          className={covering.input}
          name={groupName}
          checked={isChosen}
          aria-label={[title, amounts].filter(Boolean).join(', ')}
          aria-description={[whom, remarks.join(', '), t('sHintToSelect')].filter(Boolean).join(' ')}
          onChange={onChoose}
        />
        <b>{title}</b>
        <span className={styles.amounts}>
          {isChosen && <Icon name="check" />}
          {amounts}
        </span>
        {whom && <span className={styles.whom}>{whom}</span>}
        {remarks.length > 0 && <small>{remarks.join(' · ')}</small>}
      </label>
      {details !== '' && amounts !== '' && (
        <IconLink label={`${t('details')}: ${title}`} hint={t('sHintToVisitWebsite')} onPress={onShowDetails}>
          {t('details')}
        </IconLink>
      )}
    </li>
  );
}
