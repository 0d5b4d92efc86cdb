import type { Context } from 'hono';
import * as v from 'valibot';

/** Says what is wrong with a call that doesn't fit its schema. */
export function refuseUnreadable(error: Error, c: Context): Response {
  if (!(error instanceof v.ValiError)) throw error;
  return c.json({ message: v.summarize(error.issues) }, 400);
}
