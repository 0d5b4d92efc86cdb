/*
 * Shows the title and full details of one discount in a sheet, with a warning if it holds in
 * certain trains only. Statutory discounts also get a link to the operator's page about them.
 */
import { operatorPage } from '#core/operator/operator-page';
import { t } from '#core/texts/translations';
import { MessageBox } from '#design/feedback/message-box';
import { SheetFrame } from '#design/feedback/sheet-frame';
import { openWebPage } from '#design/frame/web-page';
import { IconLink } from '#design/icons/icon-link';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { discountDetails, discountTitle } from '#travel/texts/discount-text';
import { onlyTrainsOf } from '#travel/texts/discount-trains';
import styles from './discount-details-sheet.module.css';

interface Props {
  discount: SaleDiscount;
  onClose: () => void;
}

export function DiscountDetailsSheet({ discount, onClose }: Props) {
  // The promise is dropped with void, as the sheet has nothing to do once the page has been
  // opened.
  const openPage = () =>
    void openWebPage({ title: t('details'), address: operatorPage('statutoryDiscounts') });
  return (
    <SheetFrame title={t('details')} onClose={onClose}>
      <div className={styles.details}>
        <h3>{discountTitle(discount)}</h3>
        <p>{discountDetails(discount)}</p>
        {onlyTrainsOf(discount) && <MessageBox level="warning" text={t('discountFiltersResults')} />}
        {discount.type === 'statutory' && (
          <IconLink icon="info" hint={t('sHintToVisitWebsite')} onPress={openPage}>
            {t('showMoreDetails')}
          </IconLink>
        )}
      </div>
    </SheetFrame>
  );
}
