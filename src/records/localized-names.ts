/** A text in several languages, as the services send it. */
export type LocalizedNames = readonly LocalizedName[];

export interface LocalizedName {
  /** A language code in lower case. */
  readonly language: string;
  readonly text: string;
}

/** The text in the language; where it is missing or empty the English one, and in the end the Polish one. */
export function textFor(names: LocalizedNames, language: string): string {
  const textIn = (wanted: string) => names.find((name) => name.language === wanted)?.text ?? '';
  return textIn(language) || (language !== 'pl' && textIn('en')) || textIn('pl');
}
