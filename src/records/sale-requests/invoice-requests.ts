import type { buyerIdentifierCodes, CodeOf } from '#records/sale-codes';

/** The invoice goes to the buyer, so the addressee stays empty. */
export interface IssueInvoiceRequest {
  readonly metoda: 'wystawFakture';
  readonly nabywcaNazwa: string;
  readonly nabywcaUlica: string;
  readonly nabywcaKodPocztowy: string;
  readonly nabywcaMiasto: string;
  readonly nabywcaNrBudynku: string;
  readonly nabywcaNrLokalu: string;
  readonly nabywcaKraj: string;
  readonly nabywcaRodzajIdentyfikatora: CodeOf<typeof buyerIdentifierCodes>;
  readonly nabywcaIdentyfikator: string;
  readonly adresatNazwa: '';
  readonly adresatUlica: '';
  readonly adresatKodPocztowy: '';
  readonly adresatMiasto: '';
  readonly adresatNrBudynku: '';
  readonly adresatNrLokalu: '';
  readonly adresatKraj: '';
  readonly elementy: readonly InvoiceItem[];
}

/** A ticket's series and number, each by both names that the service may look for. */
interface InvoiceItem {
  readonly biletSeria: string;
  readonly biletNr: number;
  readonly seria: string;
  readonly nr: number;
}

/** Asks for the PDF of an invoice or of a correcting note. */
export interface GetInvoiceRequest {
  readonly metoda: 'pobierzFakture' | 'pobierzNote';
  readonly seria: string;
  readonly nr: string;
}
