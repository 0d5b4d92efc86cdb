import { createCipheriv } from 'node:crypto';
import { Hono } from 'hono';
import { createMiddleware } from 'hono/factory';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';

interface ApiKey {
  id: number;
  label: string;
  collection_id: string;
  tags: string;
  key: string;
  gateway: string;
  created: string;
  termination_at?: string;
}

interface Cipher {
  key: Buffer;
  iv: Buffer;
}

/** Three keys that work, one of them for good, and one that ended last year. */
function keysOf(year: number): ApiKey[] {
  const gateway = 'stand-in';
  const created = `${year - 2}-01-02 08:00:00`;
  const endOfYear = (end: number) => `${end}-12-31 23:59:59`;
  return [
    {
      id: 1,
      label: 'Passenger app',
      collection_id: 'gateway-app',
      tags: 'app,sale',
      key: 'stand-in-key-app',
      gateway,
      created,
      termination_at: endOfYear(year + 1),
    },
    {
      id: 2,
      label: 'Passenger app, spare',
      collection_id: 'gateway-app',
      tags: 'app',
      key: 'stand-in-key-spare',
      gateway,
      created,
    },
    {
      id: 3,
      label: 'Weather at the destination',
      collection_id: 'gateway-weather',
      tags: 'app,weather',
      key: 'stand-in-key-weather',
      gateway,
      created,
      termination_at: endOfYear(year + 1),
    },
    {
      id: 4,
      label: 'Passenger app, old',
      collection_id: 'gateway-app',
      tags: 'app',
      key: 'stand-in-key-ended',
      gateway,
      created,
      termination_at: endOfYear(year - 1),
    },
  ];
}

function encrypt(text: string, { key, iv }: Cipher): string {
  const cipher = createCipheriv('aes-128-cbc', key, iv);
  return cipher.update(text, 'utf8', 'base64') + cipher.final('base64');
}

export function apiKeys(cipher: Cipher) {
  return new Hono().get('/', (c) => {
    return c.text(encrypt(JSON.stringify({ keys: keysOf(warsawNow().year) }), cipher));
  });
}

/** A call without a key is welcome; one with a key that doesn't work isn't. */
export const refuseInvalidApiKey = createMiddleware(async (c, next) => {
  const sent = c.req.header('api_key');
  if (sent !== undefined) {
    const now = warsawNow();
    const key = keysOf(now.year).find(({ key }) => key === sent);
    if (!key) return c.json({ message: 'Unknown API key' }, 403);
    if (key.termination_at && key.termination_at < dateTimeText(now)) {
      return c.json({ message: 'The API key has ended' }, 403);
    }
  }
  await next();
});
