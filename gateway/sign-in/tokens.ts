import { randomUUID } from 'node:crypto';
import { readToken, writeToken } from './json-web-token.ts';
import { type Traveller, travellers } from './travellers.ts';

/** An app token speaks for the app itself, the others for a traveller. */
type TokenUse = 'app' | 'access' | 'refresh';

interface TokenClaims {
  token_use: TokenUse;
  user_id?: string;
  user_name?: string;
  scope: string[];
  exp: number;
  jti: string;
}

export interface Tokens {
  issue: (use: TokenUse, seconds: number, traveller?: Traveller) => string;
  /** The claims of a token that has neither ended nor been revoked. */
  read: (token: string) => TokenClaims | undefined;
  travellerOf: (token: string, use: TokenUse) => Traveller | undefined;
  revoke: (token: string) => void;
}

export const tokenScope = ['read', 'write'];

export function createTokens(secret: string): Tokens {
  const revoked = new Set<string>();

  function read(token: string): TokenClaims | undefined {
    const claims = readToken(token, secret) as TokenClaims | undefined;
    return claims && claims.exp > Date.now() / 1000 && !revoked.has(claims.jti) ? claims : undefined;
  }

  return {
    issue: (use, seconds, traveller) => {
      const claims: TokenClaims = {
        token_use: use,
        ...(traveller && { user_id: String(traveller.id), user_name: traveller.email }),
        scope: tokenScope,
        exp: Math.floor(Date.now() / 1000) + seconds,
        jti: randomUUID(),
      };
      return writeToken(claims, secret);
    },
    read,
    travellerOf: (token, use) => {
      const claims = read(token);
      return claims?.token_use === use
        ? travellers.find(({ id }) => String(id) === claims.user_id)
        : undefined;
    },
    revoke: (token) => {
      const claims = read(token);
      if (claims) revoked.add(claims.jti);
    },
  };
}
