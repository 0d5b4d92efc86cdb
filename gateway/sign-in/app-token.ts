import { createMiddleware } from 'hono/factory';
import type { Tokens } from './tokens.ts';

/** Lets a call through with a token of the app itself: for what is asked before a traveller has signed in. */
export function appToken(tokens: Tokens) {
  return createMiddleware(async (c, next) => {
    const [, token = ''] = c.req.header('Authorization')?.split('Bearer ') ?? [];
    if (tokens.read(token)?.token_use !== 'app') {
      return c.json({ error: 'invalid_token', error_description: 'This call needs a token of the app' }, 401);
    }
    await next();
  });
}
