import * as v from 'valibot';
import { flagOr, optionalDate, textOr, wholeOr } from './services/read-values';

const kind = v.fallback(
  v.optional(
    v.object({ id: v.fallback(v.nullish(v.number()), undefined), name: textOr(''), accessLevel: wholeOr(0) }),
  ),
  undefined,
);

/** The traveller's account as the account service tells it; every field may be missing. */
export const userAccount = v.pipe(
  v.looseObject({
    id: wholeOr(0),
    email: textOr(''),
    agent: wholeOr(0),
    phoneCountryCode: textOr(''),
    phone: textOr(''),
    phoneVerified: flagOr(false),
    activationDate: optionalDate,
    lastUpdateDate: optionalDate,
    invalidationDate: optionalDate,
    lastLoginDate: optionalDate,
    lockDate: optionalDate,
    comments: textOr(''),
    emailVerified: flagOr(false),
    registered: optionalDate,
    locked: flagOr(false),
    active: flagOr(false),
    language: v.fallback(v.optional(v.object({ code: textOr(''), name: textOr('') })), undefined),
    status: v.fallback(
      v.optional(
        v.object({
          id: v.fallback(v.nullish(v.number()), undefined),
          name: textOr(''),
          description: textOr(''),
        }),
      ),
      undefined,
    ),
    type: kind,
    source: kind,
    toRemove: flagOr(false),
    removeStartDate: optionalDate,
  }),
  v.transform(({ firstName, name, lastName, surname, ...account }) => ({
    ...account,
    firstName: textOf(firstName ?? name),
    lastName: textOf(lastName ?? surname),
  })),
);

export type UserAccount = v.InferOutput<typeof userAccount>;

function textOf(value: unknown): string {
  return typeof value === 'string' ? value : '';
}
