import { type Context, Hono } from 'hono';
import { deleteCookie, getCookie, setCookie } from 'hono/cookie';
import * as v from 'valibot';
import { type Account, setPassword } from '../accounts/account.ts';
import { isStrongPassword } from '../accounts/account-rules.ts';
import type { Language } from '../language.ts';
import { form } from '../sign-in/form.ts';
import { logIn } from '../sign-in/log-in.ts';
import type { Tokens } from '../sign-in/tokens.ts';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';
import { accountPage } from './account-page.ts';
import { loginPage } from './login-page.ts';
import { messagePage } from './message-page.ts';
import { newPasswordPage } from './new-password-page.ts';

const sessionCookie = 'web-shop';
const cookieOptions = { path: '/gateway/web-shop', httpOnly: true, sameSite: 'Strict' } as const;
const sessionSeconds = 15 * 60;

const loginForm = v.object({ email: v.string(), password: v.string() });
const removalForm = v.object({ wanted: v.picklist(['yes', 'no']) });
const passwordForm = v.object({ password: v.string() });

/** What travellers do with their account in a browser: the pages that e-mails lead to, and giving the account up. */
export function webShop(accounts: readonly Account[], tokens: Tokens) {
  const signedIn = (c: Context) => tokens.travellerOf(getCookie(c, sessionCookie) ?? '', 'shop');
  const accountOfLink = (c: Context) => {
    const code = c.req.query('code');
    return accounts.find(({ mailedCode }) => mailedCode && mailedCode === code);
  };

  const pages = new Hono<{ Variables: { language: Language } }>()
    .use(async (c, next) => {
      c.set('language', c.req.param('language') as Language);
      await next();
    })
    .get('/login', (c) => {
      const account = signedIn(c);
      return c.html(account ? accountPage(c.var.language, account) : loginPage(c.var.language));
    })
    .post('/login', form(loginForm), (c) => {
      const { email, password } = c.req.valid('form');
      const result = logIn(accounts, email.trim(), password);
      if ('refusal' in result) {
        return c.html(loginPage(c.var.language, { email, refusal: result.refusal[c.var.language] }), 400);
      }
      setCookie(c, sessionCookie, tokens.issue('shop', sessionSeconds, result.account), cookieOptions);
      return c.redirect('login', 303);
    })
    .post('/logout', (c) => {
      deleteCookie(c, sessionCookie, cookieOptions);
      return c.redirect('login', 303);
    })
    .post('/removal', form(removalForm), (c) => {
      const account = signedIn(c);
      if (account) {
        const isWanted = c.req.valid('form').wanted === 'yes';
        account.removalAskedAt = isWanted ? dateTimeText(warsawNow()) : undefined;
      }
      return c.redirect('login', 303);
    })
    .get('/activation', (c) => {
      const account = accountOfLink(c);
      if (!account) return c.html(messagePage(c.var.language, 'linkUsed'), 410);
      account.isActivated = true;
      account.mailedCode = undefined;
      return c.html(messagePage(c.var.language, 'activated'));
    })
    .get('/new-password', (c) => {
      const account = accountOfLink(c);
      if (!account) return c.html(messagePage(c.var.language, 'linkUsed'), 410);
      return c.html(newPasswordPage(c.var.language, account));
    })
    .post('/new-password', form(passwordForm), (c) => {
      const account = accountOfLink(c);
      if (!account) return c.html(messagePage(c.var.language, 'linkUsed'), 410);
      const { password } = c.req.valid('form');
      if (!isStrongPassword(password)) {
        return c.html(newPasswordPage(c.var.language, account, { isRefused: true }), 400);
      }
      setPassword(account, password);
      account.isActivated = true;
      return c.html(messagePage(c.var.language, 'passwordChanged'));
    });

  return new Hono().route('/:language{pl|en|de|uk}', pages);
}
