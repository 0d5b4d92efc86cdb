import { createStore, type StoreApi } from 'zustand';
import { logException } from '#core/reports/log';
import { isSameValue } from '#core/same-value';
import { isValidNip } from '#design/fields/text/validators';
import {
  type InvoiceBuyerKind,
  type InvoiceData,
  noCompany,
  noInvoiceData,
  type RegisteredCompany,
  withKind,
  withVatNumber,
} from '#records/invoice-data';
import { findCompanies } from './company-register';

/** The last Polish number that was complete, and what has come of it. */
export interface CompanyLookup {
  readonly nip: string;
  /** `stored`: the register wasn't asked; `left`: it has several companies, and none of them was chosen. */
  readonly state: 'stored' | 'asked' | 'found' | 'left' | 'unknown' | 'failed';
}

interface Draft {
  readonly buyer: InvoiceData;
  /** As it was filled in. It is the same until the traveller types something. */
  readonly filledIn: InvoiceData;
  readonly lookup: CompanyLookup | undefined;
  /** The company as the account or the register gave it. What differs from it was typed by the traveller. */
  readonly given?: RegisteredCompany | undefined;
}

/** A buyer that is being filled in. */
export type BuyerDraft = StoreApi<Draft>;

/** Lets the traveller choose one of several companies with the same number. */
export type ChooseCompany = (
  companies: readonly RegisteredCompany[],
) => Promise<RegisteredCompany | undefined>;

export function beginBuyer(buyer = noInvoiceData): BuyerDraft {
  const nip = nipOf(buyer);
  return createStore<Draft>(() =>
    nip
      ? { buyer, filledIn: buyer, lookup: { nip, state: 'stored' }, given: buyer }
      : { buyer, filledIn: buyer, lookup: undefined },
  );
}

/** Fills in a buyer who is known only now, or has changed since, unless the traveller has begun by themselves. */
export function fillUntouched(draft: BuyerDraft, known: InvoiceData): void {
  const { buyer, filledIn } = draft.getState();
  if (isSameValue(buyer, filledIn) && !isSameValue(buyer, known))
    draft.setState(beginBuyer(known).getState(), true);
}

/** The digits of a Polish company's number, once they are all there. */
function nipOf({ kind, vatNumber }: InvoiceData): string | undefined {
  return kind === 'company' && isValidNip(vatNumber) ? vatNumber.replace(/\D/g, '') : undefined;
}

/** What has come of the number in the field. */
export function currentLookup({ buyer, lookup }: Draft): CompanyLookup | undefined {
  return lookup?.nip === nipOf(buyer) ? lookup : undefined;
}

export function chooseKind(draft: BuyerDraft, kind: InvoiceBuyerKind): void {
  draft.setState(({ buyer }) => ({ buyer: withKind(buyer, kind), lookup: undefined, given: undefined }));
}

/** Looks for the company by itself as soon as its number is complete. */
export async function typeVatNumber(draft: BuyerDraft, typed: string, choose: ChooseCompany): Promise<void> {
  const { buyer: before, lookup, given } = draft.getState();
  const buyer = withVatNumber(before, typed);
  const nip = nipOf(buyer);
  if (nip === undefined) {
    // An answer that is still to come is no longer for the number in the field.
    draft.setState({ buyer, lookup: lookup?.state === 'asked' ? undefined : lookup });
  } else if (nip === lookup?.nip) {
    draft.setState({ buyer });
  } else {
    draft.setState({ buyer: given ? withoutGiven(buyer, given) : buyer, given: undefined });
    await lookUpCompany(draft, choose);
  }
}

/** What was given is of the company with the former number. What the traveller has typed stays. */
function withoutGiven(buyer: InvoiceData, given: RegisteredCompany): InvoiceData {
  const names = Object.keys(noCompany) as (keyof RegisteredCompany)[];
  const emptied = names.filter((name) => buyer[name] === given[name]).map((name) => [name, noCompany[name]]);
  return { ...buyer, ...Object.fromEntries(emptied) };
}

/** Fills in the company that the register has under the number in the field. */
export async function lookUpCompany(draft: BuyerDraft, choose: ChooseCompany): Promise<void> {
  const nip = nipOf(draft.getState().buyer);
  if (nip === undefined) return;
  const asked: CompanyLookup = { nip, state: 'asked' };
  const isWanted = () => draft.getState().lookup === asked;
  draft.setState({ lookup: asked });
  const { state, company } = await askRegister(nip, async (companies) =>
    isWanted() ? choose(companies) : undefined,
  );
  if (isWanted())
    draft.setState(({ buyer, given }) => ({
      buyer: { ...buyer, ...company },
      lookup: { nip, state },
      given: company ?? given,
    }));
}

async function askRegister(
  nip: string,
  choose: ChooseCompany,
): Promise<{ state: CompanyLookup['state']; company?: RegisteredCompany | undefined }> {
  try {
    const companies = await findCompanies(nip);
    if (companies.length === 0) return { state: 'unknown' };
    const company = companies.length === 1 ? companies[0] : await choose(companies);
    return { state: company ? 'found' : 'left', company };
  } catch (failure) {
    logException(failure);
    return { state: 'failed' };
  }
}
