import { useState } from 'react';
import type { TextKey } from '#core/texts/text-keys';
import type { InvoiceData } from '#records/invoice-data';

/** An invoice that is being asked for: whether it is wanted, whether it may come by e-mail, and for whom it is. */
export interface InvoiceForm {
  readonly wantsInvoice: boolean;
  readonly acceptsElectronicInvoices: boolean;
  readonly buyer: InvoiceData;
  /** What an invoice that is wanted still lacks, in the words of the button: the consent, or something of the buyer. */
  readonly missing: TextKey | undefined;
  readonly setWantsInvoice: (wants: boolean) => void;
}

/** Holds what `InvoiceDataPanel` shows and changes, for the screen around it. */
export function useInvoiceForm(initial: { wantsInvoice: boolean; buyer?: InvoiceData }): InvoiceForm {
  const [wantsInvoice, setWantsInvoice] = useState(initial.wantsInvoice);
  return {
    wantsInvoice,
    setWantsInvoice,
    acceptsElectronicInvoices: false,
    buyer: initial.buyer as InvoiceData,
    missing: undefined,
  };
}
