import { useState } from 'react';
import { useStore } from 'zustand';
import { isApproved, setConsentApproval, useConsents } from '#account/consents/consents';
import { sessionStatus, useSession } from '#core/session/session-store';
import type { TextKey } from '#core/texts/text-keys';
import { type InvoiceData, isComplete } from '#records/invoice-data';
import { type BuyerDraft, beginBuyer } from './buyer-draft';

interface InvoiceWish {
  readonly wantsInvoice: boolean;
  readonly acceptsElectronicInvoices: boolean;
  readonly buyer: InvoiceData;
}

/** An invoice that is being asked for: whether it is wanted, whether it may come by e-mail, and for whom it is. */
export interface InvoiceForm extends InvoiceWish {
  /** What an invoice that is wanted still lacks, in the words of the button: the consent, or something of the buyer. */
  readonly missing: TextKey | undefined;
  readonly setWantsInvoice: (wants: boolean) => void;
  /** Settles once the account holds the consent, where there is one. */
  readonly acceptElectronicInvoices: (accepts: boolean) => Promise<void>;
  /** The buyer as the panel changes it. */
  readonly draft: BuyerDraft;
}

export function missingForInvoice(wish: InvoiceWish): TextKey | undefined {
  if (!wish.wantsInvoice) return undefined;
  if (!wish.acceptsElectronicInvoices) return 'validationAcceptEInvoice';
  return isComplete(wish.buyer) ? undefined : 'invoiceCorrectData';
}

/** Holds what `InvoiceDataPanel` shows and changes, for the screen around it. */
export function useInvoiceForm(initial: {
  wantsInvoice: boolean;
  buyer?: InvoiceData | undefined;
  /** One that was begun before, to go on with. */
  draft?: BuyerDraft | undefined;
  /** The account is only being opened, and has nothing to do with whoever may be signed in. */
  isNewAccount?: boolean;
}): InvoiceForm {
  const [wantsInvoice, setWantsInvoice] = useState(initial.wantsInvoice);
  const [draft] = useState(() => initial.draft ?? beginBuyer(initial.buyer));
  const buyer = useStore(draft, (state) => state.buyer);
  const [acceptsElectronicInvoices, acceptElectronicInvoices] = useElectronicInvoices(initial);
  const wish = { wantsInvoice, acceptsElectronicInvoices, buyer };
  return { ...wish, missing: missingForInvoice(wish), setWantsInvoice, acceptElectronicInvoices, draft };
}

/** The consent to them belongs to the account. Where there is none yet, the form holds it. */
function useElectronicInvoices({ isNewAccount = false }) {
  const hasAccount = useSession((session) => sessionStatus(session) === 'signedIn') && !isNewAccount;
  const { data: consents } = useConsents();
  const [isAccepted, setIsAccepted] = useState(false);
  const store = (accepts: boolean) => setConsentApproval('electronicInvoices', accepts);
  const hold = async (accepts: boolean) => setIsAccepted(accepts);
  return hasAccount
    ? ([isApproved(consents, 'electronicInvoices'), store] as const)
    : ([isAccepted, hold] as const);
}
