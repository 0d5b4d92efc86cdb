import { Hono } from 'hono';
import * as v from 'valibot';
import { type Language, languageOf } from '../language.ts';
import type { SignedIn } from '../sign-in/signed-in-traveller.ts';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';
import type { Account } from './account.ts';
import { Refusal } from './refusal.ts';
import { requestBody } from './request-body.ts';

const buyerKinds = ['', 'osobisty', 'firmowy', 'zagraniczny'] as const;
const person = 1;
const polishCompany = 2;

const text = v.pipe(v.string(), v.trim());

export const addressRequest = v.strictObject({
  id: v.literal(0),
  addressType: v.picklist([0, person, polishCompany, 3]),
  countryCode: v.pipe(v.string(), v.regex(/^[A-Z]{2}$/, 'must be two capital letters')),
  zipCode: text,
  city: text,
  street: text,
  houseNumber: text,
  apartmentNumber: text,
  name: text,
  firstName: text,
  lastName: text,
  nip: text,
  foreignNip: v.literal(false),
});

type AddressRequest = v.InferOutput<typeof addressRequest>;

/** Whom a traveller's invoices are made out to. */
export type InvoiceAddress = Omit<AddressRequest, 'id'> & { lastUpdate: string };

const incomplete: Record<Language, string> = {
  pl: 'W danych do faktury czegoś brakuje. Sprawdź wszystkie pola.',
  en: 'Something is missing from your billing details. Please check all fields.',
  de: 'In den Rechnungsdaten fehlt etwas. Bitte prüfe alle Felder.',
  uk: 'У даних покупця чогось бракує. Перевірте всі поля.',
};

export function setInvoiceAddress(account: Account, { id: _, ...address }: AddressRequest): void {
  if (!isComplete(address)) throw new Refusal(incomplete);
  account.invoiceAddress = { ...address, lastUpdate: dateTimeText(warsawNow()) };
}

/** Some villages have no streets. */
function isComplete(address: Omit<AddressRequest, 'id'>): boolean {
  const { addressType, firstName, lastName, name, houseNumber, zipCode, city } = address;
  const buyer = addressType === person ? [firstName, lastName] : [name];
  return (
    addressType !== 0 &&
    (addressType === person || hasTaxNumber(address)) &&
    ![...buyer, houseNumber, zipCode, city].includes('')
  );
}

function hasTaxNumber({ addressType, nip, countryCode }: Omit<AddressRequest, 'id'>): boolean {
  const number = nip.replace(/[ -]/g, '');
  return addressType === polishCompany
    ? /^(?:PL)?\d{10}$/.test(number)
    : number.startsWith(countryCode) && number.length > countryCode.length;
}

const nothingStored: Record<Language, string> = {
  pl: 'Na tym koncie nie ma danych do faktury.',
  en: 'This account has no billing details.',
  de: 'In diesem Konto sind keine Rechnungsdaten gespeichert.',
  uk: 'У цьому акаунті немає даних покупця.',
};

/** The app knows by this number that there is no address, and that nothing has failed. */
const nothingStoredCode = -1;

const saved: Record<Language, string> = {
  pl: 'Dane do faktury zapisane.',
  en: 'Your billing details are saved.',
  de: 'Deine Rechnungsdaten sind gespeichert.',
  uk: 'Дані покупця збережено.',
};

const removed: Record<Language, string> = {
  pl: 'Dane do faktury usunięte.',
  en: 'Your billing details are deleted.',
  de: 'Deine Rechnungsdaten sind gelöscht.',
  uk: 'Дані покупця видалено.',
};

function storedAddress({ invoiceAddress }: Account): InvoiceAddress {
  if (!invoiceAddress) throw new Refusal(nothingStored, nothingStoredCode);
  return invoiceAddress;
}

export function invoiceAddressService() {
  return new Hono<SignedIn>()
    .get('/address', (c) => {
      const { addressType, countryCode, ...address } = storedAddress(c.var.traveller);
      const countryName = new Intl.DisplayNames(languageOf(c.req.raw), { type: 'region' }).of(countryCode);
      return c.json({
        id: c.var.traveller.id,
        ...address,
        country: { id: Number.parseInt(countryCode, 36), name: countryName, shortName: countryCode },
        addressType: { id: addressType, name: buyerKinds[addressType], requiredScope: '' },
      });
    })
    .post('/address', async (c) => {
      setInvoiceAddress(c.var.traveller, await requestBody(c.req, addressRequest));
      return c.json({ id: c.var.traveller.id, message: saved[languageOf(c.req.raw)] });
    })
    .post('/edit_address', async (c) => {
      const address = await requestBody(c.req, addressRequest);
      storedAddress(c.var.traveller);
      setInvoiceAddress(c.var.traveller, address);
      return c.json({ id: c.var.traveller.id, message: saved[languageOf(c.req.raw)] });
    })
    .delete('/address', (c) => {
      storedAddress(c.var.traveller);
      c.var.traveller.invoiceAddress = undefined;
      return c.json({ id: c.var.traveller.id, message: removed[languageOf(c.req.raw)] });
    });
}
