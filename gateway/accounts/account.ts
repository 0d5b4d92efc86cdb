import { randomUUID } from 'node:crypto';
import type { Language } from '../language.ts';
import type { Consent } from './consents.ts';
import { demonstrationAccounts } from './demonstration-accounts.ts';
import type { InvoiceAddress } from './invoice-address.ts';
import type { TravelProfile } from './travel-profiles.ts';

/** All that is remembered of a traveller. Times are written as "2026-03-04 10:15:00". */
export interface Account {
  readonly id: number;
  /** In lower case: capitals make no other address. */
  email: string;
  password: string;
  /**
   * Tokens name it, so a new password ends the sessions that began with another one. Demonstration accounts begin without, so
   * that their sessions outlive a gateway that begins anew.
   */
  passwordId?: string;
  firstName: string;
  lastName: string;
  readonly language: Language;
  readonly phoneCountryCode: string;
  readonly phone: string;
  readonly registeredAt: string;
  /** Nobody logs in before. */
  isActivated: boolean;
  /** What the link in the latest e-mail ends with, until it is used. */
  mailedCode?: string | undefined;
  /** Set while the traveller wants the account to be deleted. */
  removalAskedAt?: string | undefined;
  /** By their types. One that was never asked for is missing. */
  readonly consents: Map<number, Consent>;
  invoiceAddress?: InvoiceAddress | undefined;
  travelProfiles: TravelProfile[];
}

/** The accounts that a gateway begins with. It adds those that travellers open. */
export function createAccounts(): Account[] {
  return demonstrationAccounts.map(({ account }) => structuredClone(account));
}

export function accountWith(accounts: readonly Account[], address: string): Account | undefined {
  return accounts.find(({ email }) => email === address.toLowerCase());
}

/** Ends every session of the account, and the use of a link for a new password. */
export function setPassword(account: Account, password: string): void {
  account.password = password;
  account.passwordId = randomUUID();
  account.mailedCode = undefined;
}
