import { useConsents } from '#account/consents/consents';
import { errorText } from '#core/gateway/error-text';
import { t } from '#core/texts/translations';
import { LoadingDots } from '#design/feedback/loading-dots';
import { MessageBox } from '#design/feedback/message-box';
import { useOpening } from '#design/feedback/opening';
import { Checkbox } from '#design/fields/checkbox';
import { BuyerFields } from './buyer-fields';
import styles from './invoice-data-panel.module.css';
import type { InvoiceForm } from './invoice-form';

interface Props {
  form: InvoiceForm;
  /** Lets the traveller say whether they want an invoice at all. */
  asksWhetherWanted?: boolean;
}

/** Who an invoice is for. It stands inside the form of the screen around it. */
export function InvoiceDataPanel({ form, asksWhetherWanted = false }: Props) {
  const { wantsInvoice, setWantsInvoice, acceptsElectronicInvoices } = form;
  return (
    <div className={styles.panel}>
      {asksWhetherWanted && (
        <Checkbox isSelected={wantsInvoice} onChange={setWantsInvoice}>
          {t('wantInvoice')}
        </Checkbox>
      )}
      {wantsInvoice && <ElectronicInvoices form={form} />}
      {wantsInvoice && acceptsElectronicInvoices && <BuyerFields draft={form.draft} />}
    </div>
  );
}

/** The box shows what is agreed, and not yet what is being asked for. */
function ElectronicInvoices({ form }: { form: InvoiceForm }) {
  const { acceptsElectronicInvoices: isAccepted, acceptElectronicInvoices } = form;
  const { isOpen: isAsking, open: toggle } = useOpening(() => acceptElectronicInvoices(!isAccepted));
  const { error } = useConsents();
  return (
    <>
      {error && <MessageBox level="warning" text={errorText(error)} />}
      <Checkbox
        isSelected={isAccepted}
        onChange={toggle}
        problem={isAccepted ? undefined : t('validationAcceptEInvoice')}
      >
        {t('agreeToGetInvoiceByEmail')} {isAsking && <LoadingDots />}
      </Checkbox>
    </>
  );
}
