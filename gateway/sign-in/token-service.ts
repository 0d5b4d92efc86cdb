import { Hono } from 'hono';
import * as v from 'valibot';
import type { Account } from '../accounts/account.ts';
import type { TokenSeconds } from '../faults/fault-rule.ts';
import type { FaultBindings } from '../faults/faults.ts';
import { languageOf } from '../language.ts';
import { clientCredential } from './client-credential.ts';
import { form } from './form.ts';
import { logIn } from './log-in.ts';
import { sessionEnded } from './refusals.ts';
import { type Tokens, tokenScope } from './tokens.ts';

const grantForm = v.variant('grant_type', [
  v.object({ grant_type: v.literal('client_credentials') }),
  v.object({ grant_type: v.literal('refresh_token'), refresh_token: v.string() }),
  v.object({ grant_type: v.literal('password'), username: v.string(), password: v.string() }),
]);

const tokenForm = v.object({ token: v.string() });

const accessSeconds = 15 * 60;
const refreshSeconds = 30 * 24 * 60 * 60;
/** How long a refresh token can be sent again once it was used, as the answer may have been lost on the way. */
const repeatSeconds = 60;

export function tokenService(credential: string, accounts: readonly Account[], tokens: Tokens) {
  const [clientId] = credential.split(':');

  function appToken(seconds: TokenSeconds = {}) {
    const expiresIn = seconds.access ?? accessSeconds;
    return {
      access_token: tokens.issue('app', expiresIn),
      token_type: 'bearer',
      expires_in: expiresIn,
      scope: tokenScope.join(' '),
    };
  }

  function travellerTokens(traveller: Account, seconds: TokenSeconds = {}) {
    return {
      ...appToken(seconds),
      access_token: tokens.issue('access', seconds.access ?? accessSeconds, traveller),
      refresh_token: tokens.issue('refresh', seconds.refresh ?? refreshSeconds, traveller),
    };
  }

  return new Hono<{ Bindings: FaultBindings }>()
    .use(clientCredential(credential))
    .post('/token', form(grantForm), (c) => {
      const refuse = (description: string) => {
        return c.json({ error: 'invalid_grant', error_description: description }, 400);
      };
      const grant = c.req.valid('form');
      const language = languageOf(c.req.raw);
      const { tokenSeconds } = c.env;

      switch (grant.grant_type) {
        case 'client_credentials':
          return c.json(appToken(tokenSeconds));
        case 'password': {
          const result = logIn(accounts, grant.username, grant.password);
          if ('refusal' in result) return refuse(result.refusal[language]);
          return c.json(travellerTokens(result.account, tokenSeconds));
        }
        case 'refresh_token': {
          const traveller = tokens.travellerOf(grant.refresh_token, 'refresh');
          if (!traveller) return refuse(sessionEnded[language]);
          tokens.revoke(grant.refresh_token, repeatSeconds);
          return c.json(travellerTokens(traveller, tokenSeconds));
        }
      }
    })
    .post('/revoke_token', form(tokenForm), (c) => {
      tokens.revoke(c.req.valid('form').token);
      return c.body(null);
    })
    .post('/check_token', form(tokenForm), (c) => {
      const claims = tokens.read(c.req.valid('form').token);
      if (!claims) return c.json({ active: false });
      const { exp, jti, scope } = claims;
      const authorities = ['PASSENGER'];
      return c.json({ active: true, exp, jti, client_id: clientId, aud: ['gateway'], scope, authorities });
    });
}
