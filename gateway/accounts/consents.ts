import { Hono } from 'hono';
import * as v from 'valibot';
import type { Language } from '../language.ts';
import type { SignedIn } from '../sign-in/signed-in-traveller.ts';
import { dateTimeText, warsawNow } from '../warsaw-time.ts';
import type { Account } from './account.ts';
import { Refusal } from './refusal.ts';
import { requestBody } from './request-body.ts';

export interface Consent {
  approval: boolean;
  /** Of the text that the traveller was shown. */
  version: number;
  notes: string;
  lastUpdate: string;
}

const termsOfUse = 1;

const kinds = new Map([
  [termsOfUse, { confirmName: 'Regulamin', confirmDescription: 'Akceptacja regulaminu konta' }],
  [2, { confirmName: 'Profilowanie', confirmDescription: 'Dopasowanie ofert do podróży' }],
  [3, { confirmName: 'Informacje handlowe', confirmDescription: 'Oferty i nowości e-mailem' }],
  [5, { confirmName: 'Faktury elektroniczne', confirmDescription: 'Faktury w postaci plików PDF' }],
  [6, { confirmName: 'Powiadomienia', confirmDescription: 'Powiadomienia w telefonie' }],
]);

export const consentChanges = v.array(
  v.strictObject({
    approval: v.boolean(),
    consentTypeId: v.picklist([...kinds.keys()]),
    version: v.pipe(v.number(), v.integer()),
    notes: v.string(),
    id: v.literal(0),
  }),
);

const termsNeeded: Record<Language, string> = {
  pl: 'Bez akceptacji regulaminu nie możemy prowadzić Twojego konta.',
  en: 'To have an account, you need to accept the terms of use.',
  de: 'Ohne Zustimmung zu den Nutzungsbedingungen gibt es kein Konto.',
  uk: 'Щоб мати акаунт, потрібно прийняти правила користування.',
};

/** Without the consent to the terms nothing changes. */
export function changeConsents(
  consents: Account['consents'],
  changes: v.InferOutput<typeof consentChanges>,
): void {
  const accepted =
    changes.find(({ consentTypeId }) => consentTypeId === termsOfUse) ?? consents.get(termsOfUse);
  if (!accepted?.approval) throw new Refusal(termsNeeded);
  const lastUpdate = dateTimeText(warsawNow());
  for (const { consentTypeId, approval, version, notes } of changes) {
    consents.set(consentTypeId, { approval, version, notes, lastUpdate });
  }
}

const changeRequest = v.strictObject({ consents: consentChanges });

export function consentService() {
  return new Hono<SignedIn>()
    .get('/', (c) => {
      const { id, consents } = c.var.traveller;
      return c.json(
        [...consents].map(([type, consent]) => ({
          id: 10 * id + type,
          ...consent,
          consentType: { id: type, ...kinds.get(type) },
        })),
      );
    })
    .post('/', async (c) => {
      const { consents } = await requestBody(c.req, changeRequest);
      changeConsents(c.var.traveller.consents, consents);
      return c.json({ accountId: c.var.traveller.id, message: '' });
    });
}
