import { InvoiceDataPanel } from '#account/invoice-data/invoice-data-panel';
import { useInvoiceForm } from '#account/invoice-data/invoice-form';
import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import { Form } from '#design/fields/form';
import { SubmitButton } from '#design/fields/submit-button';

export function InvoicesGallery() {
  const invoice = useInvoiceForm({ wantsInvoice: false });
  return (
    <>
      <h2>The buyer, of somebody without an account</h2>
      <Form onSubmit={() => void showNotice({ level: 'information', text: JSON.stringify(invoice.buyer) })}>
        <InvoiceDataPanel form={invoice} asksWhetherWanted />
        <SubmitButton missing={invoice.missing && t(invoice.missing)}>{t('submit')}</SubmitButton>
      </Form>
    </>
  );
}
