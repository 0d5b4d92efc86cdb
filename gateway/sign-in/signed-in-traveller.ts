import { createMiddleware } from 'hono/factory';
import type { Account } from '../accounts/account.ts';
import { languageOf } from '../language.ts';
import { sessionEnded } from './refusals.ts';
import type { Tokens } from './tokens.ts';

/** What a call knows that only travellers can make. */
export interface SignedIn {
  Variables: { traveller: Account };
}

/** Lets a call through with a traveller's access token alone, and tells it who the traveller is. */
export function signedInTraveller(tokens: Tokens) {
  return createMiddleware<SignedIn>(async (c, next) => {
    const [, token = ''] = c.req.header('Authorization')?.split('Bearer ') ?? [];
    const traveller = tokens.travellerOf(token, 'access');
    if (!traveller) {
      return c.json({ error: 'invalid_token', error_description: sessionEnded[languageOf(c.req.raw)] }, 401);
    }
    c.set('traveller', traveller);
    await next();
  });
}
