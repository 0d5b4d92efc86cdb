import { Hono } from 'hono';
import * as v from 'valibot';
import { type Language, languageOf } from '../language.ts';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';
import { appToken } from './app-token.ts';
import { signedInTraveller } from './signed-in-traveller.ts';
import type { Tokens } from './tokens.ts';
import type { Traveller } from './travellers.ts';

const languageNames: Record<Language, string> = {
  pl: 'polski',
  en: 'English',
  de: 'Deutsch',
  uk: 'українська',
};

function accountOf(traveller: Traveller) {
  const { id, firstName, lastName, email, phoneCountryCode, phone, language, removalAskedDaysAgo } =
    traveller;
  const now = warsawNow();
  const toRemove = removalAskedDaysAgo !== undefined;
  return {
    id,
    firstName,
    lastName,
    email,
    agent: 0,
    phoneCountryCode,
    phone,
    phoneVerified: true,
    activationDate: '2024-03-04 10:21:00',
    lastUpdateDate: '2025-11-18 19:40:00',
    invalidationDate: null,
    lastLoginDate: dateTimeText(now),
    lockDate: null,
    comments: '',
    emailVerified: true,
    registered: '2024-03-04 10:15:00',
    locked: false,
    active: true,
    language: { code: language, name: languageNames[language] },
    status: { id: 1, name: 'ACTIVE', description: 'Active account' },
    type: { id: 1, name: 'PASSENGER', accessLevel: 1 },
    source: { id: 1, name: 'APP', accessLevel: 1 },
    toRemove,
    removeStartDate: toRemove ? dateTimeText(now.subtract({ days: removalAskedDaysAgo })) : null,
  };
}

const resetRequest = v.pipe(v.string(), v.parseJson(), v.object({ email: v.pipe(v.string(), v.email()) }));

/** The same for every address, so that nobody learns from it who has an account. */
const resetAnswer: Record<Language, string> = {
  pl: 'Jeśli mamy konto z tym adresem, za chwilę wyślemy na niego link do zmiany hasła.',
  en: 'If we know this address, an e-mail with a link to a new password is on its way.',
  de: 'Wenn wir diese Adresse kennen, ist eine E-Mail mit dem Link zum neuen Passwort unterwegs.',
  uk: 'Якщо ми знаємо цю адресу, лист із посиланням для нового пароля вже в дорозі.',
};

export function accountService(tokens: Tokens) {
  return new Hono()
    .get('/rpc/account', signedInTraveller(tokens), (c) => c.json(accountOf(c.var.traveller)))
    .post('/rpc/reset_password', appToken(tokens), async (c) => {
      const request = v.safeParse(resetRequest, await c.req.text());
      if (!request.success) return c.json({ message: v.summarize(request.issues) }, 400);
      return c.json({ message: resetAnswer[languageOf(c.req.raw)] });
    });
}
