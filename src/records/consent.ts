import * as v from 'valibot';
import { flagOr, textOr, wholeOr } from './services/read-values';

/** What a traveller can agree to, by the numbers of the account service. */
export const consentTypes = {
  terms: 1,
  profiling: 2,
  tradeInformation: 3,
  electronicInvoices: 5,
  notifications: 6,
} as const;
export type ConsentType = keyof typeof consentTypes;

/** What a traveller has said to one of them. */
export const consent = v.pipe(
  v.object({
    approval: flagOr(false),
    version: wholeOr(0),
    notes: textOr(''),
    consentType: v.fallback(v.object({ id: wholeOr(0) }), { id: 0 }),
  }),
  v.transform(({ consentType, ...answer }) => ({ ...answer, consentTypeId: consentType.id })),
);
export type Consent = v.InferOutput<typeof consent>;
