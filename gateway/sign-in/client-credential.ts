import { createMiddleware } from 'hono/factory';
import { sameSecret } from './same-secret.ts';

/** Only the app may ask for tokens. The credential is its identifier and secret, joined by a colon. */
export function clientCredential(credential: string) {
  const expected = `Basic ${Buffer.from(credential).toString('base64')}`;
  return createMiddleware(async (c, next) => {
    if (!sameSecret(c.req.header('Authorization') ?? '', expected)) {
      return c.json({ error: 'invalid_client', error_description: 'Unknown client or wrong secret' }, 401);
    }
    await next();
  });
}
