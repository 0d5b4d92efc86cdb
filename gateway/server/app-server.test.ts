import { once } from 'node:events';
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { get, type IncomingMessage } from 'node:http';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { brotliDecompressSync, gunzipSync } from 'node:zlib';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { type AppServer, startAppServer } from './app-server.ts';
import { contentSecurityPolicy } from './content-security-policy.ts';

const script = 'console.log("Kolvena");'.repeat(100);
const folder = mkdtempSync(join(tmpdir(), 'kolvena-'));
let server: AppServer;

beforeAll(async () => {
  const dist = join(folder, 'dist');
  mkdirSync(join(dist, 'assets'), { recursive: true });
  writeFileSync(join(dist, 'index.html'), '<title>Kolvena</title>');
  writeFileSync(join(dist, 'assets/app.js'), script);
  writeFileSync(join(folder, 'secret.txt'), 'secret');
  vi.stubEnv('VITE_WALLET_PAGE', 'https://wallet.example/pay');
  server = await startAppServer({ port: 0, dist });
});

afterAll(async () => {
  vi.unstubAllEnvs();
  await server.close();
  rmSync(folder, { recursive: true });
});

/** Unlike `fetch`, sends the path as it is and leaves the body compressed. */
async function ask(path: string, headers: Record<string, string> = {}) {
  const [response] = (await once(get(server.url, { path, headers }), 'response')) as [IncomingMessage];
  const body = Buffer.concat(await response.toArray());
  return { status: response.statusCode, headers: response.headers, body };
}

test.each([
  ['gzip, deflate, br, zstd', 'br', brotliDecompressSync],
  ['gzip, br;q=0', 'gzip', gunzipSync],
  ['identity', undefined, (body: Buffer) => body],
])(
  'for a browser that accepts "%s", assets come as %s and stay cached',
  async (accepted, encoding, decompress) => {
    const { headers, body } = await ask('/assets/app.js', { 'Accept-Encoding': accepted });
    expect(headers).toMatchObject({
      'content-type': 'text/javascript; charset=utf-8',
      'cache-control': 'public, max-age=31536000, immutable',
    });
    expect(headers['content-encoding']).toBe(encoding);
    expect(decompress(body).toString()).toBe(script);
  },
);

test.each([
  ['/', 200],
  ['/tickets/42?from=push', 200],
  ['/assets/gone', 404],
  ['/gone.png', 404],
  ['/../secret.txt', 404],
  ['/assets/..%2f..%2fsecret.txt', 404],
])('%s answers %i', async (path, status) => {
  const answer = await ask(path);
  expect(answer.status).toBe(status);
  if (status === 200) {
    expect(answer.headers['content-security-policy']).toContain("default-src 'self'");
    expect(answer.headers['cache-control']).toBe('no-cache');
    expect(answer.body.toString()).toBe('<title>Kolvena</title>');
  }
});

test('the policy lets run what stands in the start page, and call services that lie elsewhere', () => {
  const policy = contentSecurityPolicy('<script>go()</script><script src="/x.js"></script>', [
    '/gateway',
    'https://gateway.kolvena.example/v2',
    '',
  ]);
  expect(policy).toContain(
    "script-src 'self' 'wasm-unsafe-eval' 'sha256-5KYv+PUboo5h+0+YAtGRPbwv5d/QxzHslP4YGnUaxRw=';",
  );
  expect(policy).toContain("connect-src 'self' https://gateway.kolvena.example;");
});

test.each([
  'gateway/kolvenapl/en/tariff.html',
  'gateway/kolvenapl/en/i/gdansk.html',
  'gateway/kolvenapl/pictures/gdansk.svg',
  'gateway/web-shop/en/login',
  'gateway/p24/wallet?merchant=100001&amount=100&language=en',
  'stand-in/mail',
  'stand-in/books',
])('no script runs in /%s, which could read what the app stores', async (path) => {
  const { status, headers } = await ask(`/${path}`);
  expect(status).toBe(200);
  expect(headers['content-security-policy']).toBe("script-src 'none'");
});

test('the app can call a phone’s wallet that has an address of its own, to complete a payment', async () => {
  expect((await ask('/')).headers['content-security-policy']).toContain(
    "connect-src 'self' https://wallet.example;",
  );
});

test('the gateway answers on the same port, and can cut the connection', async () => {
  expect((await ask('/gateway/healthcheck')).body.toString()).toBe('OK');
  server.gateway.faults.add({ path: '/gateway/healthcheck', drop: true });
  await expect(ask('/gateway/healthcheck')).rejects.toThrow('aborted');
});

test('a call without a body may be one that deletes', async () => {
  const answer = await fetch(`${server.url}/gateway/private/sso/user_resource/travel/profile`, {
    method: 'DELETE',
  });
  expect(answer.status).toBe(400);
});
