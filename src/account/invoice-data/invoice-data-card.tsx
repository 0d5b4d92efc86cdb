import { isApproved, useConsents } from '#account/consents/consents';
import { openOwnScreen } from '#core/navigation/own-screen';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { ChosenCard } from '#design/cards/chosen-card';
import { ErrorState } from '#design/feedback/error-state';
import { Loading } from '#design/feedback/loading';
import { IconLink } from '#design/icons/icon-link';
import { addressLines, buyerName, type InvoiceData, vatIdOf } from '#records/invoice-data';
import { useInvoiceAddress } from './invoice-address';
import styles from './invoice-data-card.module.css';
import { InvoiceDataFormScreen } from './invoice-data-form-screen';

/** The buyer that the account keeps for the traveller's invoices, or the way to add one. */
export function InvoiceDataCard() {
  const { data: buyer, error, refetch } = useInvoiceAddress();
  const edit = () =>
    openOwnScreen<void>((answer) => <InvoiceDataFormScreen stored={buyer ?? undefined} answer={answer} />);
  return (
    <section className={styles.card} aria-label={t('dataToInvoice')}>
      <h2>{t('dataToInvoice')}</h2>
      {error ? (
        <ErrorState error={error} onRetry={refetch} />
      ) : buyer === undefined ? (
        <Loading isInline />
      ) : buyer === null ? (
        <Button variant="secondary" onPress={() => void edit()}>
          {t('addInvoiceData')}
        </Button>
      ) : (
        <>
          <ChosenCard onChange={edit}>
            <b>{buyerName(buyer)}</b> <small>{detailsOf(buyer)}</small>
          </ChosenCard>
          <Delivery onAgree={edit} />
        </>
      )}
    </section>
  );
}

function detailsOf(buyer: InvoiceData): string {
  const vatId = vatIdOf(buyer);
  const label = t(buyer.kind === 'foreign' ? 'vatIDNumberForeign' : 'vatId');
  const address = addressLines(buyer).join(', ');
  return vatId === '' ? address : `${address}\n${label} ${vatId}`;
}

/** Without the consent to electronic invoices there are none. */
function Delivery({ onAgree }: { onAgree: () => void }) {
  const { data: consents } = useConsents();
  if (!consents) return null;
  return isApproved(consents, 'electronicInvoices') ? (
    <p>{t('invoicesComeByEmail')}</p>
  ) : (
    <IconLink onPress={onAgree}>{t('invoicesNeedConsent')}</IconLink>
  );
}
