import * as v from 'valibot';
import { wholeNumber } from './services/read-values';
import { text } from './services/reference-values';

/** In the order of their numbers, in which they are sent and stored. `foreign` is a company from elsewhere in the EU. */
export const invoiceBuyerKinds = ['none', 'personal', 'company', 'foreign'] as const;
export type InvoiceBuyerKind = (typeof invoiceBuyerKinds)[number];

/** Whom an invoice is made out to. */
export interface InvoiceData {
  readonly kind: InvoiceBuyerKind;
  /** Without the letters of its country, which `vatIdOf` puts before it. */
  readonly vatNumber: string;
  readonly company: string;
  readonly firstName: string;
  readonly lastName: string;
  readonly street: string;
  readonly houseNumber: string;
  readonly apartmentNumber: string;
  readonly postCode: string;
  readonly city: string;
  /** In lower case; empty until that of a foreign buyer is chosen. */
  readonly countryCode: string;
}

/** What the company register knows of a number. */
export type RegisteredCompany = Pick<
  InvoiceData,
  'company' | 'street' | 'houseNumber' | 'apartmentNumber' | 'postCode' | 'city' | 'countryCode'
>;

export const noCompany: RegisteredCompany = {
  company: '',
  street: '',
  houseNumber: '',
  apartmentNumber: '',
  postCode: '',
  city: '',
  countryCode: 'pl',
};

export const noInvoiceData: InvoiceData = {
  ...noCompany,
  kind: 'none',
  vatNumber: '',
  firstName: '',
  lastName: '',
};

export function withKind(buyer: InvoiceData, kind: InvoiceBuyerKind): InvoiceData {
  if (kind === buyer.kind) return buyer;
  // An address in Poland and one abroad have nothing in common.
  if (kind === 'foreign') return { ...noInvoiceData, kind, countryCode: '' };
  if (buyer.countryCode !== 'pl') return { ...noInvoiceData, kind };
  return { ...buyer, kind, vatNumber: '', company: '', firstName: '', lastName: '' };
}

export function withCountry(buyer: InvoiceData, countryCode: string): InvoiceData {
  return { ...buyer, countryCode, vatNumber: withoutLetters(buyer.vatNumber, countryCode) };
}

export function withVatNumber(buyer: InvoiceData, typed: string): InvoiceData {
  return { ...buyer, vatNumber: withoutLetters(typed, buyer.countryCode) };
}

/** Travellers may write the letters of the country before the number, or leave them out. */
function withoutLetters(vatNumber: string, countryCode: string): string {
  const typed = vatNumber.trimStart();
  const letters = typed.slice(0, 2).toLowerCase();
  // Greece writes EL before its numbers.
  const isOfCountry = letters === countryCode || (letters === 'el' && countryCode === 'gr');
  return isOfCountry ? typed.slice(2).trimStart() : vatNumber;
}

/**
 * The tax number as it is sent and shown. A foreign one begins with the letters of its country and has none of the blanks,
 * points and hyphens that people and web pages put into it; a Polish one has no letters.
 */
export function vatIdOf({ kind, vatNumber, countryCode }: InvoiceData): string {
  if (kind !== 'foreign' || vatNumber === '') return vatNumber;
  return countryCode.toUpperCase() + vatNumber.replace(/[\s.-]/g, '');
}

/** The European Union without Poland: where a foreign buyer can be at home. */
const euCountryCodes = 'at be bg cy cz de dk ee es fi fr gr hr hu ie it lt lu lv mt nl pt ro se si sk'.split(
  ' ',
);

export function isInEu(countryCode: string): boolean {
  return euCountryCodes.includes(countryCode);
}

/** Whether an invoice can be made out to the buyer. */
export function isComplete(buyer: InvoiceData): boolean {
  const { vatNumber, company, firstName, lastName, street, houseNumber, postCode, city } = buyer;
  const address = [street, houseNumber, postCode, city];
  switch (buyer.kind) {
    case 'none':
      return false;
    case 'personal':
      return ![firstName, lastName, ...address].includes('');
    case 'foreign':
      return isInEu(buyer.countryCode) && ![vatNumber, company, ...address].includes('');
    case 'company':
      return ![vatNumber, company, ...address].includes('');
  }
}

export function buyerName({ kind, company, firstName, lastName }: InvoiceData): string {
  return (kind === 'personal' ? `${firstName} ${lastName}` : company).trim();
}

export function addressLines(buyer: RegisteredCompany): readonly [street: string, city: string] {
  const { street, houseNumber, apartmentNumber, postCode, city } = buyer;
  const flat = apartmentNumber && `/${apartmentNumber}`;
  return [`${street} ${houseNumber}${flat}`.trim(), `${postCode} ${city}`.trim()];
}

/** What the account service calls the kinds, where it doesn't give their numbers. */
const kindNames = ['', 'osobisty', 'firmowy', 'zagraniczny'];

const kindOfAddress = v.pipe(
  v.object({ id: wholeNumber, name: v.string() }),
  v.transform(({ id, name }) => (id > 0 ? id : Math.max(0, kindNames.indexOf(name.toLowerCase())))),
  v.picklist([0, 1, 2, 3]),
  v.transform((number) => invoiceBuyerKinds[number]),
);

/** The buyer that the account service keeps for a traveller. */
export const storedInvoiceData = v.pipe(
  v.object({
    name: text,
    firstName: text,
    lastName: text,
    nip: text,
    houseNumber: text,
    apartmentNumber: text,
    zipCode: text,
    street: text,
    city: text,
    country: v.nullish(v.object({ shortName: v.string() })),
    addressType: v.nullish(kindOfAddress, { id: 2, name: '' }),
  }),
  v.transform((answer): InvoiceData => {
    const { addressType: kind, street, houseNumber, apartmentNumber, city } = answer;
    const isPerson = kind === 'personal';
    const countryCode = answer.country?.shortName.toLowerCase() || (kind === 'foreign' ? '' : 'pl');
    return {
      kind,
      vatNumber: isPerson ? '' : withoutLetters(answer.nip, kind === 'foreign' ? countryCode : 'pl'),
      company: isPerson ? '' : answer.name,
      firstName: isPerson ? answer.firstName : '',
      lastName: isPerson ? answer.lastName : '',
      street,
      houseNumber,
      apartmentNumber,
      postCode: answer.zipCode,
      city,
      countryCode,
    };
  }),
);

/** What the account service is told of a buyer, in its order. */
export function accountAddressRequest(buyer: InvoiceData) {
  return {
    id: 0,
    addressType: invoiceBuyerKinds.indexOf(buyer.kind),
    countryCode: buyer.countryCode.toUpperCase(),
    zipCode: buyer.postCode,
    city: buyer.city,
    street: buyer.street,
    houseNumber: buyer.houseNumber,
    apartmentNumber: buyer.apartmentNumber,
    name: buyer.company,
    firstName: buyer.firstName,
    lastName: buyer.lastName,
    nip: vatIdOf(buyer),
    foreignNip: false,
  };
}
