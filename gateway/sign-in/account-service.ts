import { Hono } from 'hono';
import type { Language } from '../language.ts';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';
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

export function accountService(tokens: Tokens) {
  return new Hono()
    .use(signedInTraveller(tokens))
    .get('/rpc/account', (c) => c.json(accountOf(c.var.traveller)));
}
