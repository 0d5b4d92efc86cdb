import type { Context } from 'hono';
import * as v from 'valibot';
import { type Language, languageOf } from '../language.ts';

/** Why a call isn't done, as the traveller is told. */
export class Refusal extends Error {
  override readonly name = 'Refusal';
  readonly texts: Record<Language, string>;
  /** For those that the app knows by a number. */
  readonly errorCode: number | undefined;

  constructor(texts: Record<Language, string>, errorCode?: number) {
    super(texts.en);
    this.texts = texts;
    this.errorCode = errorCode;
  }
}

/** Answers what a call of the account service has thrown. */
export function answerRefusal(error: Error, c: Context): Response {
  if (error instanceof Refusal) {
    return c.json({ message: error.texts[languageOf(c.req.raw)], errorCode: error.errorCode }, 400);
  }
  if (error instanceof v.ValiError) return c.json({ message: v.summarize(error.issues) }, 400);
  throw error;
}
