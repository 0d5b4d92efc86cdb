import { beforeEach, expect, test } from 'vitest';
import { createGateway, type Gateway } from '../app.ts';
import { anna, asApp, logIn, signedIn } from '../test-travellers.ts';

let gateway: Gateway;
beforeEach(() => {
  gateway = createGateway();
});

/** Opens a page as a browser does, or sends a form there. */
async function browse(path: string, form?: Record<string, string>, cookie = '') {
  const response = await gateway.fetch(
    new Request(`http://localhost${path}`, {
      headers: { Cookie: cookie },
      ...(form && { method: 'POST', body: new URLSearchParams(form) }),
    }),
  );
  const [session = ''] = response.headers.get('Set-Cookie')?.split(';') ?? [];
  return { status: response.status, text: await response.text(), session };
}

/** The link in the latest e-mail. */
async function latestLink(): Promise<string> {
  const { text } = await browse('/stand-in/mail');
  return text.match(/href="([^"]+)"/)?.[1] ?? '';
}

const jan = { username: 'JAN@example.com', password: 'Wagon12-Okno' };

async function register(email: string) {
  const account = { email, password: jan.password, firstName: 'Jan', lastName: 'Lis' };
  const terms = { approval: true, consentTypeId: 1, version: 0, notes: '', id: 0 };
  return (await asApp(gateway))('POST /rpc/accountv2', {
    account: { ...account, language: 'de', source: 2, type: 1 },
    consent: { consents: [terms] },
  });
}

test('a new account opens once the link in its e-mail has been followed, which works once', async () => {
  expect((await register('jan@example.com')).answer.accountId).toBeGreaterThan(0);
  expect((await logIn(gateway, jan)).answer.error_description).toMatch(/e-mail/);

  const link = await latestLink();
  expect(await browse(`${link}0`)).toMatchObject({ status: 410 });
  expect(await browse(link)).toMatchObject({
    status: 200,
    text: expect.stringContaining('Dein Konto ist aktiv'),
  });
  expect(await browse(link)).toMatchObject({ status: 410 });
  expect((await logIn(gateway, jan)).status).toBe(200);
});

test('whoever has forgotten the password chooses a new one by the link in the e-mail', async () => {
  const call = await signedIn(gateway, anna);
  const ask = await asApp(gateway);
  await ask('POST /rpc/reset_password', { email: 'nobody@example.com' });
  expect(await latestLink()).toBe('');
  await ask('POST /rpc/reset_password', { email: anna.username });

  const link = await latestLink();
  expect(await browse(link)).toMatchObject({ status: 200 });
  expect(await browse(link, { password: 'okno' })).toMatchObject({ status: 400 });
  expect(await browse(link, { password: 'Okno7-Wagon' })).toMatchObject({ status: 200 });
  expect(await browse(link, { password: 'Okno8-Wagon' })).toMatchObject({ status: 410 });

  expect((await call('GET /rpc/account')).status).toBe(401);
  expect((await logIn(gateway, anna)).status).toBe(400);
  expect((await logIn(gateway, { ...anna, password: 'Okno7-Wagon' })).status).toBe(200);
});

test('an account is given up on the page of the web shop, and kept after all', async () => {
  const page = '/gateway/web-shop/en/login';
  expect(await browse(page, { email: anna.username, password: 'wrong' })).toMatchObject({
    status: 400,
    session: '',
  });

  const { session } = await browse(page, { email: anna.username, password: anna.password });
  expect((await browse(page, undefined, session)).text).toContain('Anna Nowak');

  const call = await signedIn(gateway, anna);
  const removal = '/gateway/web-shop/en/removal';
  await browse(removal, { wanted: 'yes' });
  expect((await call('GET /rpc/account')).answer).toMatchObject({ toRemove: false });
  await browse(removal, { wanted: 'yes' }, session);
  expect((await call('GET /rpc/account')).answer).toMatchObject({
    toRemove: true,
    removeStartDate: expect.stringMatching(/^\d{4}-/),
  });
  await browse(removal, { wanted: 'no' }, session);
  expect((await call('GET /rpc/account')).answer).toMatchObject({ toRemove: false, removeStartDate: null });
});

test('what somebody has typed never becomes a part of a page', async () => {
  const email = '"><script>alert(1)</script>@example.com';
  expect((await register(email)).answer.accountId).toBeGreaterThan(0);
  const mails = await browse('/stand-in/mail');
  const login = await browse('/gateway/web-shop/en/login', { email, password: 'wrong' });
  for (const { text } of [mails, login]) {
    expect(text).toContain('&lt;script&gt;');
    expect(text).not.toContain('<script>');
  }
});
