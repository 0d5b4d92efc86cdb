import { Hono } from 'hono';
import * as v from 'valibot';
import { type Language, languageOf } from '../language.ts';
import type { Mail } from '../mail/mail.ts';
import { appToken } from '../sign-in/app-token.ts';
import { sameSecret } from '../sign-in/same-secret.ts';
import { type SignedIn, signedInTraveller } from '../sign-in/signed-in-traveller.ts';
import type { Tokens } from '../sign-in/tokens.ts';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';
import { type Account, accountWith, setPassword } from './account.ts';
import { sendLink } from './account-mails.ts';
import { checkIsFree, checkNames, checkNewPassword, emailAddress } from './account-rules.ts';
import { consentService } from './consents.ts';
import { invoiceAddressService } from './invoice-address.ts';
import { answerRefusal, Refusal } from './refusal.ts';
import { registration } from './registration.ts';
import { requestBody } from './request-body.ts';
import { travelProfileService } from './travel-profiles.ts';

const languageNames: Record<Language, string> = {
  pl: 'polski',
  en: 'English',
  de: 'Deutsch',
  uk: 'українська',
};

function accountAnswer(account: Account) {
  const { id, firstName, lastName, email, phoneCountryCode, phone, language } = account;
  const { registeredAt, removalAskedAt = null } = account;
  return {
    id,
    firstName,
    lastName,
    email,
    agent: 0,
    phoneCountryCode,
    phone,
    phoneVerified: phone !== '',
    activationDate: registeredAt,
    lastUpdateDate: registeredAt,
    invalidationDate: null,
    lastLoginDate: dateTimeText(warsawNow()),
    lockDate: null,
    comments: '',
    emailVerified: true,
    registered: registeredAt,
    locked: false,
    active: true,
    language: { code: language, name: languageNames[language] },
    status: { id: 1, name: 'ACTIVE', description: 'Active account' },
    type: { id: 1, name: 'PASSENGER', accessLevel: 1 },
    source: { id: 1, name: 'APP', accessLevel: 1 },
    toRemove: removalAskedAt !== null,
    removeStartDate: removalAskedAt,
  };
}

const resetRequest = v.strictObject({ email: emailAddress });

/** The same for every address, so that nobody learns from it who has an account. */
const resetAnswer: Record<Language, string> = {
  pl: 'Jeśli mamy konto z tym adresem, za chwilę wyślemy na niego link do zmiany hasła.',
  en: 'If we know this address, an e-mail with a link to a new password is on its way.',
  de: 'Wenn wir diese Adresse kennen, ist eine E-Mail mit dem Link zum neuen Passwort unterwegs.',
  uk: 'Якщо ми знаємо цю адресу, лист із посиланням для нового пароля вже в дорозі.',
};

const changedName = v.pipe(v.string(), v.trim());
const nameChange = v.union([
  v.strictObject({ active: v.literal(false), firstName: changedName }),
  v.strictObject({ active: v.literal(false), lastName: changedName }),
]);

const emailChange = v.strictObject({ newEmail: emailAddress, passwordPlain: v.string() });

const passwordChange = v.strictObject({ newPassword: v.string(), oldPassword: v.string() });

const wrongCurrentPassword: Record<Language, string> = {
  pl: 'To nie jest Twoje obecne hasło. Wpisz je jeszcze raz.',
  en: 'That isn’t your current password. Please enter it again.',
  de: 'Das ist nicht dein aktuelles Passwort. Bitte gib es noch einmal ein.',
  uk: 'Це не ваш поточний пароль. Введіть його ще раз.',
};

function checkCurrentPassword(account: Account, password: string): void {
  if (!sameSecret(password, account.password)) throw new Refusal(wrongCurrentPassword);
}

export function accountService(accounts: Account[], tokens: Tokens, mails: Mail[]) {
  const ofTraveller = new Hono<SignedIn>()
    .use(signedInTraveller(tokens))
    .get('/rpc/account', (c) => c.json(accountAnswer(c.var.traveller)))
    .post('/rpc/account', async (c) => {
      const { active: _, ...names } = await requestBody(c.req, nameChange);
      checkNames(...Object.values(names));
      Object.assign(c.var.traveller, names);
      return c.json({ accountId: c.var.traveller.id, message: '' });
    })
    .post('/rpc/account_edit_mail', async (c) => {
      const { newEmail, passwordPlain } = await requestBody(c.req, emailChange);
      checkCurrentPassword(c.var.traveller, passwordPlain);
      checkIsFree(accounts, newEmail);
      c.var.traveller.email = newEmail;
      c.var.traveller.mailedCode = undefined;
      return c.json({ accountId: c.var.traveller.id, message: '' });
    })
    .post('/rpc/password_change', async (c) => {
      const { newPassword, oldPassword } = await requestBody(c.req, passwordChange);
      checkCurrentPassword(c.var.traveller, oldPassword);
      checkNewPassword(newPassword);
      setPassword(c.var.traveller, newPassword);
      return c.json({ accountId: c.var.traveller.id, message: '' });
    })
    .route('/detail/consents', consentService())
    .route('/detail', invoiceAddressService())
    .route('/travel', travelProfileService());

  return new Hono()
    .use('/rpc/accountv2', appToken(tokens))
    .route('/rpc/accountv2', registration(accounts, mails))
    .post('/rpc/reset_password', appToken(tokens), async (c) => {
      const { email } = await requestBody(c.req, resetRequest);
      const account = accountWith(accounts, email);
      if (account) sendLink(mails, account, 'new-password');
      return c.json({ message: resetAnswer[languageOf(c.req.raw)] });
    })
    .route('/', ofTraveller)
    .onError(answerRefusal);
}
