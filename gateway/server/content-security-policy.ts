import { createHash } from 'node:crypto';

/**
 * What a page of the app may load and run: its own files, the scripts that stand in the page itself, and calls to the
 * services at these addresses.
 */
export function contentSecurityPolicy(page: string, services: readonly string[]): string {
  const scripts = [...page.matchAll(/<script>(.*?)<\/script>/gs)].map(
    ([, script = '']) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`,
  );
  const elsewhere = services
    .filter((address) => URL.canParse(address))
    .map((address) => new URL(address).origin);
  const allowed = {
    'default-src': ["'self'"],
    'script-src': ["'self'", "'wasm-unsafe-eval'", ...scripts],
    'style-src': ["'self'", "'unsafe-inline'"],
    'img-src': ["'self'", 'https:', 'data:'],
    'connect-src': ["'self'", ...new Set(elsewhere)],
    'object-src': ["'none'"],
    'base-uri': ["'none'"],
    'frame-ancestors': ["'self'"],
  };
  return Object.entries(allowed)
    .map(([kind, sources]) => [kind, ...sources].join(' '))
    .join('; ');
}
