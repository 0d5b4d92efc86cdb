import { randomUUID } from 'node:crypto';
import { Hono } from 'hono';
import * as v from 'valibot';
import { languageOf } from '../language.ts';
import type { Mail } from '../mail/mail.ts';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';
import type { Account } from './account.ts';
import { sendLink } from './account-mails.ts';
import { checkIsFree, checkNames, checkNewPassword, emailAddress } from './account-rules.ts';
import { changeConsents, consentChanges } from './consents.ts';
import { addressRequest, setInvoiceAddress } from './invoice-address.ts';
import { Refusal } from './refusal.ts';
import { requestBody } from './request-body.ts';

const languages = { pl: 'pl', en: 'en', de: 'de', UA: 'uk' } as const;

const registrationRequest = v.strictObject({
  account: v.strictObject({
    password: v.string(),
    email: emailAddress,
    firstName: v.pipe(v.string(), v.trim()),
    lastName: v.pipe(v.string(), v.trim()),
    language: v.picklist(['pl', 'en', 'de', 'UA']),
    source: v.literal(2),
    type: v.literal(1),
  }),
  consent: v.strictObject({ consents: consentChanges }),
  address: v.optional(addressRequest),
});

/** Opens accounts. A refusal is an answer like any other here: without an account, and with a reason. */
export function registration(accounts: Account[], mails: Mail[]) {
  return new Hono()
    .post('/', async (c) => {
      const request = await requestBody(c.req, registrationRequest);
      const account = openAccount(request, accounts);
      accounts.push(account);
      sendLink(mails, account, 'activation');
      return c.json({ accountId: account.id, message: '' });
    })
    .onError((error, c) => {
      if (!(error instanceof Refusal)) throw error;
      return c.json({ accountId: -1, error: error.texts[languageOf(c.req.raw)], message: '' });
    });
}

function openAccount(
  { account: asked, consent, address }: v.InferOutput<typeof registrationRequest>,
  accounts: readonly Account[],
): Account {
  const { email, password, firstName, lastName, language } = asked;
  checkIsFree(accounts, email);
  checkNames(firstName, lastName);
  checkNewPassword(password);
  const account: Account = {
    id: 1001 + accounts.length,
    email,
    password,
    passwordId: randomUUID(),
    firstName,
    lastName,
    language: languages[language],
    phoneCountryCode: '',
    phone: '',
    registeredAt: dateTimeText(warsawNow()),
    isActivated: false,
    consents: new Map(),
    travelProfiles: [],
  };
  changeConsents(account.consents, consent.consents);
  if (address) setInvoiceAddress(account, address);
  return account;
}
