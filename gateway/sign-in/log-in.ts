import { type Account, accountWith } from '../accounts/account.ts';
import type { Language } from '../language.ts';
import { notActivated, wrongPassword } from './refusals.ts';
import { sameSecret } from './same-secret.ts';

/** The account that an address and a password open, or why they open none. */
export function logIn(
  accounts: readonly Account[],
  email: string,
  password: string,
): { account: Account } | { refusal: Record<Language, string> } {
  const account = accountWith(accounts, email);
  if (!account || !sameSecret(password, account.password)) return { refusal: wrongPassword };
  return account.isActivated ? { account } : { refusal: notActivated };
}
