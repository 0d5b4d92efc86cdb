import * as v from 'valibot';
import { serviceTime } from '#core/time/service-clock';

const claims = v.object({
  exp: v.fallback(v.optional(v.number()), undefined),
  user_id: v.fallback(v.union([v.string(), v.number()]), ''),
  user_name: v.fallback(v.string(), ''),
  scope: v.fallback(v.array(v.string()), []),
});

/** What a token says of itself; it is the gateway that checks whether that is true. */
export function readJwt(token: string): v.InferOutput<typeof claims> {
  try {
    const payload = (token.split('.')[1] ?? '').replaceAll('-', '+').replaceAll('_', '/');
    const bytes = Uint8Array.from(atob(payload), (character) => character.charCodeAt(0));
    return v.parse(claims, JSON.parse(new TextDecoder().decode(bytes)));
  } catch {
    return v.parse(claims, {});
  }
}

/** Whether there is a token and its time hasn't run out by the clock of whoever gave it; one without an end never ends. */
export function isJwtValid(token: string): boolean {
  const { exp } = readJwt(token);
  return token !== '' && (exp === undefined || exp * 1000 > serviceTime());
}
