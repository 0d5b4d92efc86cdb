/** In the order of their numbers, in which they are sent and stored. */
export const companyTypes = ['none', 'personal', 'company', 'foreign'] as const;
export type CompanyType = (typeof companyTypes)[number];

/** Whom an invoice is made out to. */
export interface InvoiceData {
  readonly id?: number | undefined;
  readonly acceptElectronicInvoice: boolean;
  readonly invoiceType: CompanyType;
  /** With the letters of its country, if it has any: PL5260250972. */
  readonly vatid: string;
  readonly company: string;
  readonly firstName: string;
  readonly lastName: string;
  readonly street: string;
  readonly houseNumber: string;
  readonly apartmentNumber: string;
  readonly postCode: string;
  readonly city: string;
  /** In lower case. */
  readonly countryCode: string;
}

export function isFilled({ company, firstName, street, city, vatid }: InvoiceData): boolean {
  return [company, firstName, street, city, vatid].some((text) => text !== '');
}
