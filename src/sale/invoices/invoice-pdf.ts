import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';
import { queryClient } from '#core/queries';
import { fileBytes } from '#records/services/file-bytes';
import type { InvoiceDocument } from '#records/tickets/invoice-document';

/** The PDF of an invoice. An issued one never changes, so it is fetched once. */
export function fetchInvoicePdf({
  type,
  series: seria,
  number: nr,
}: InvoiceDocument): Promise<Uint8Array<ArrayBuffer>> {
  return queryClient.fetchQuery({
    queryKey: ['invoicePdf', type, seria, nr],
    queryFn: async () => {
      if (type === 'note') {
        return (await postSale({ metoda: 'pobierzNote', seria, nr }, v.object({ obrazNoty: fileBytes })))
          .obrazNoty;
      }
      const answer = v.object({ obrazFaktury: fileBytes });
      return (await postSale({ metoda: 'pobierzFakture', seria, nr }, answer)).obrazFaktury;
    },
    staleTime: Number.POSITIVE_INFINITY,
  });
}
