import type { InvoiceForm } from '#account/invoice-data/invoice-form';
import type { AppLanguage } from '#core/texts/language';
import { type ConsentType, consentTypes } from '#records/consent';
import { accountAddressRequest } from '#records/invoice-data';

/** What everybody is asked to agree to who opens an account, in the order in which that is sent. */
export const askedConsents = ['terms', 'profiling', 'tradeInformation', 'notifications'] as const;
export type AskedConsent = (typeof askedConsents)[number];

/** What a traveller enters to get an account. */
export interface Registration {
  readonly email: string;
  readonly password: string;
  readonly firstName: string;
  readonly lastName: string;
  readonly agreedTo: readonly AskedConsent[];
}

type WantedInvoice = Pick<InvoiceForm, 'wantsInvoice' | 'acceptsElectronicInvoices' | 'buyer'>;

/** The account that a traveller wants, as the service is asked for it. */
export function registrationRequest(
  { email, password, firstName, lastName, agreedTo }: Registration,
  { wantsInvoice, acceptsElectronicInvoices, buyer }: WantedInvoice,
  language: AppLanguage,
) {
  const consents = askedConsents.map((type) => consentRequest(type, agreedTo.includes(type)));
  return {
    account: {
      password,
      email: email.trim(),
      firstName: withCapital(firstName),
      lastName: withCapital(lastName),
      language: language === 'uk' ? 'UA' : language,
      // A passenger's account, opened in the app.
      source: 2,
      type: 1,
    },
    consent: {
      consents: wantsInvoice
        ? [...consents, consentRequest('electronicInvoices', acceptsElectronicInvoices)]
        : consents,
    },
    ...(wantsInvoice && { address: accountAddressRequest(buyer) }),
  };
}

function consentRequest(type: ConsentType, approval: boolean) {
  return { approval, consentTypeId: consentTypes[type], version: 0, notes: '', id: 0 };
}

function withCapital(name: string): string {
  const trimmed = name.trim();
  return trimmed.charAt(0).toUpperCase() + trimmed.slice(1);
}
