import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/account.ts';
import { readToken, writeToken } from './json-web-token.ts';

/** An app token speaks for the app itself, the others for a traveller: one of the web shop opens nothing else. */
type TokenUse = 'app' | 'access' | 'refresh' | 'shop';

interface TokenClaims {
  token_use: TokenUse;
  user_id?: string;
  user_name?: string;
  password_id?: string | undefined;
  scope: string[];
  exp: number;
  jti: string;
}

export interface Tokens {
  issue: (use: TokenUse, seconds: number, traveller?: Account) => string;
  /** The claims of a token that still works. */
  read: (token: string) => TokenClaims | undefined;
  travellerOf: (token: string, use: TokenUse) => Account | undefined;
  /** Ends a token, at once or in so many seconds. */
  revoke: (token: string, seconds?: number) => void;
}

export const tokenScope = ['read', 'write'];

export function createTokens(secret: string, accounts: readonly Account[]): Tokens {
  /** When revoked tokens end, by their identifier. */
  const ends = new Map<string, number>();

  /** Whose token it is, unless they have a new password since. */
  function ownerOf({ user_id, password_id }: TokenClaims): Account | undefined {
    return accounts.find(
      ({ id, passwordId }) => String(id) === user_id && (!passwordId || passwordId === password_id),
    );
  }

  function read(token: string): TokenClaims | undefined {
    const claims = readToken(token, secret) as TokenClaims | undefined;
    const end = claims && (ends.get(claims.jti) ?? claims.exp);
    if (!end || end <= Date.now() / 1000) return undefined;
    return claims.token_use === 'app' || ownerOf(claims) ? claims : undefined;
  }

  return {
    issue: (use, seconds, traveller) => {
      const claims: TokenClaims = {
        token_use: use,
        ...(traveller && {
          user_id: String(traveller.id),
          user_name: traveller.email,
          password_id: traveller.passwordId,
        }),
        scope: tokenScope,
        exp: Math.floor(Date.now() / 1000) + seconds,
        jti: randomUUID(),
      };
      return writeToken(claims, secret);
    },
    read,
    travellerOf: (token, use) => {
      const claims = read(token);
      return claims?.token_use === use ? ownerOf(claims) : undefined;
    },
    revoke: (token, seconds = 0) => {
      const claims = read(token);
      if (claims)
        ends.set(claims.jti, Math.min(Date.now() / 1000 + seconds, ends.get(claims.jti) ?? claims.exp));
    },
  };
}
