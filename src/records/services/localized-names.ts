import { joinWords } from '#core/texts/join-words';

/** A text in several languages, as the services send it. */
export type LocalizedNames = readonly LocalizedName[];

export interface LocalizedName {
  /** A language code in lower case. */
  readonly language: string;
  readonly text: string;
}

/** The text to show in the language; where it is missing or empty the English one, and in the end the Polish one. */
export function textFor(names: LocalizedNames, language: string): string {
  const text = textIn(names, language) || (language !== 'pl' && textIn(names, 'en')) || polishText(names);
  return joinWords(text, language);
}

/** The Polish text just as the operator writes it, for whatever reads it or passes it on. */
export function polishText(names: LocalizedNames): string {
  return textIn(names, 'pl');
}

function textIn(names: LocalizedNames, language: string): string {
  return names.find((name) => name.language === language)?.text ?? '';
}

/** A text that there is in Polish only. */
export function polishOnly(text: string): LocalizedNames {
  return [{ language: 'pl', text }];
}

/** The texts by their language, without the empty ones. */
export function toLanguageMap(names: LocalizedNames): Record<string, string> {
  const filled = names.filter(({ text }) => text !== '');
  return Object.fromEntries(filled.map(({ language, text }) => [language, text]));
}

export function fromLanguageMap(map: unknown): LocalizedNames {
  if (typeof map !== 'object' || map === null || Array.isArray(map)) return [];
  return Object.entries(map).map(([language, text]) => ({
    language: language.toLowerCase(),
    text: String(text ?? ''),
  }));
}
