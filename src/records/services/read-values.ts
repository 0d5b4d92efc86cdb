import * as v from 'valibot';
import { logException } from '#core/reports/log';
import { parseServiceDate } from '#core/time/warsaw-time';
import type { LocalizedName } from './localized-names';

/** A code, a count or an amount. Numbers beyond the safe ones are nonsense: they can't be told from their neighbours. */
export const wholeNumber = v.pipe(v.number(), v.safeInteger());

/** Building stones of the readers: each says what an absent or unreadable field counts as. */
export function textOr(absent: string) {
  return v.fallback(v.string(), absent);
}

export function wholeOr(absent: number) {
  return v.fallback(wholeNumber, absent);
}

export function flagOr(absent: boolean) {
  return v.fallback(v.boolean(), absent);
}

/** A date text of the services; `undefined` where there is none that can be read. */
export const optionalDate = v.fallback(
  v.optional(
    v.pipe(
      v.string(),
      v.rawTransform(({ dataset, addIssue, NEVER }) => {
        try {
          return parseServiceDate(dataset.value);
        } catch {
          addIssue({ message: 'not a date' });
          return NEVER;
        }
      }),
    ),
  ),
  undefined,
);

/** The language codes of the services that differ from the app's. */
const languageOfCode: Readonly<Record<string, string>> = { ua: 'uk' };

/** The language of a service's text, by the app's code. */
export const serviceLanguage = v.pipe(
  v.nullish(v.string(), 'pl'),
  v.toLowerCase(),
  v.transform((code) => languageOfCode[code] ?? code),
);

/** A list in which a missing one counts as empty. */
export function listOf<const Entry extends v.GenericSchema>(entry: Entry) {
  return v.nullish(v.array(entry), []);
}

/** A list of which an entry that can't be read is logged and left out. */
export function readableOnes<const Entry extends v.GenericSchema>(entry: Entry, title: string) {
  return v.pipe(
    v.array(v.unknown()),
    v.transform((entries): readonly v.InferOutput<Entry>[] =>
      entries.flatMap((value) => {
        const read = v.safeParse(entry, value);
        if (read.success) return [read.output];
        logException(`${title} exception: ${v.summarize(read.issues)}`);
        return [];
      }),
    ),
  );
}

/** A list of the account service, which sends some as they are and some under `reply`. Nonsense is no empty list. */
export function accountList<const Entry extends v.GenericSchema>(entry: Entry) {
  const list = v.nullable(v.array(entry), []);
  return v.union([
    list,
    v.pipe(
      v.object({ reply: list }),
      v.transform(({ reply }) => reply),
    ),
  ]);
}

/** The texts under one key of the list `opisy`, which has an entry for each language. */
export function descriptions<const Key extends string>(key: Key, convert = (text: string) => text) {
  return v.array(
    v.pipe(
      v.looseObject({ jezyk: serviceLanguage, [key]: v.nullish(v.string(), '') }),
      v.transform(
        (entry): LocalizedName => ({
          language: entry.jezyk as string,
          text: convert(entry[key] as string),
        }),
      ),
    ),
  );
}

export function breaksToNewlines(text: string): string {
  return text.replaceAll('<br>', '\n');
}

export function stripParagraphs(text: string): string {
  return breaksToNewlines(text).replace(/<\/?p>/g, '');
}
