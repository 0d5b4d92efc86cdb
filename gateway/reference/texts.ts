/** The languages of the operator, in the order in which it sends them. Ukrainian goes by its country. */
const languages = ['PL', 'EN', 'DE', 'UA', 'RU'] as const;

type Language = (typeof languages)[number];

/** One text, written for the travellers of each language. */
export type Texts = Record<Language, string>;

export function inEachLanguage(text: (language: Language) => string): Texts {
  return Object.fromEntries(languages.map((language) => [language, text(language)])) as Texts;
}

/** The list `opisy` of an entry: an element for each language, with the text of every key. */
export function descriptions(texts: Record<string, Texts>): Record<string, string>[] {
  return languages.map((language) => {
    const inLanguage = Object.entries(texts).map(([key, text]) => [key, text[language]]);
    return { jezyk: language, ...Object.fromEntries(inLanguage) };
  });
}
