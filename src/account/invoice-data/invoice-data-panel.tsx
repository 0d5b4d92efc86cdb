import { t } from '#core/texts/translations';
import { Checkbox } from '#design/fields/checkbox';
import type { InvoiceForm } from './invoice-form';

interface Props {
  form: InvoiceForm;
  /** Lets the traveller say whether they want an invoice at all. */
  asksWhetherWanted?: boolean;
}

/** Who an invoice is for. It stands inside the form of the screen around it. */
export function InvoiceDataPanel({ form, asksWhetherWanted = false }: Props) {
  if (!asksWhetherWanted) return null;
  return (
    <Checkbox isSelected={form.wantsInvoice} onChange={form.setWantsInvoice}>
      {t('wantInvoice')}
    </Checkbox>
  );
}
