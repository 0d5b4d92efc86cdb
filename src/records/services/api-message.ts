import * as v from 'valibot';
import type { LocalizedNames } from './localized-names';
import { serviceLanguage, wholeNumber } from './read-values';

/** One thing that a service says is wrong. */
export interface ApiMessage {
  readonly code: number;
  /** In the languages that the service knows; a service that answers in the asked language gives a plain text. */
  readonly texts: LocalizedNames | string;
  /** The field of the request that it is about. */
  readonly field?: string | undefined;
  /** Whether the text is meant for the traveller (the sale service alone tells). */
  readonly print?: boolean;
}

/** A message as the sale service sends it. */
export const saleMessage = v.pipe(
  v.object({
    kod: wholeNumber,
    typ: wholeNumber,
    opisy: v.array(v.object({ jezyk: serviceLanguage, komunikat: v.nullish(v.string(), '') })),
    drukuj: v.nullish(v.boolean(), false),
  }),
  v.transform(
    ({ kod, opisy, drukuj }): ApiMessage => ({
      code: kod,
      texts: opisy.map(({ jezyk, komunikat }) => ({ language: jezyk, text: komunikat })),
      print: drukuj,
    }),
  ),
);

/** The text in the language, or else in Polish: the operator writes messages there first. Empty where there is neither. */
export function messageText({ texts }: ApiMessage, language: string): string {
  if (typeof texts === 'string') return texts;
  const textIn = (wanted: string) => texts.find((text) => text.language === wanted)?.text;
  return textIn(language) || textIn('pl') || '';
}
