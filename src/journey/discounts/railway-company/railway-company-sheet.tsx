/*
 * Shows the company code field in a sheet titled with the discount that needs it. The sheet ends
 * through one callback: saving answers with the company found, closing answers with nothing.
 */
import type { Answer } from '#core/navigation/screens';
import { SheetFrame } from '#design/feedback/sheet-frame';
import type { SaleDiscount } from '#records/offers/sale-discount';
import type { RailwayCompany } from '#records/trains/railway-company';
import { discountTitle } from '#travel/texts/discount-text';
import { RailwayCompanyField } from './railway-company-field';
import styles from './railway-company-sheet.module.css';

interface Props {
  discount: SaleDiscount;
  /** The one that the passenger is bound to already. */
  company: RailwayCompany | undefined;
  /**
   * Called without a company when the sheet is closed, so the caller must be ready for no answer.
   */
  answer: Answer<RailwayCompany>;
}

export function RailwayCompanySheet({ discount, company, answer }: Props) {
  return (
    <SheetFrame title={discountTitle(discount)} onClose={() => answer()}>
      <div className={styles.content}>
        <RailwayCompanyField company={company} onSave={answer} />
      </div>
    </SheetFrame>
  );
}
