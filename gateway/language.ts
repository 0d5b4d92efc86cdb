export type Language = 'pl' | 'en' | 'de' | 'uk';

/** As the operator and the app's calls name the languages: Ukrainian goes by its country. */
export const languageCodes = { pl: 'PL', en: 'EN', de: 'DE', uk: 'UA' } as const satisfies Record<
  Language,
  string
>;

const languages = Object.keys(languageCodes) as Language[];

export function languageOf(request: Request): Language {
  const code = request.headers.get('Accept-Language');
  return languages.find((language) => languageCodes[language] === code) ?? 'pl';
}
