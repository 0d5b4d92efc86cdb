import { t } from '#core/texts/translations';
import { showNotice } from '#design/feedback/notices';
import { oneOf } from '#store/conditions';
import { findTicketGroups } from '#store/ticket-store';
import { saveTicketPdf } from '#wallet/documents/ticket-pdf';
import type { PurchaseOrder } from './purchase-state';

/** Saves the documents of tickets in the wallet that no screen has shown after their payment. */
export async function saveDocuments({ userId, purchases }: PurchaseOrder): Promise<void> {
  const groups = await findTicketGroups({ userId, transactionNo: oneOf(purchases) });
  for (const { tickets } of groups) await saveTicketPdf(tickets);
  showNotice({ level: 'information', text: t('downloadSuccess') });
}
