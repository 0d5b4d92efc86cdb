export type Language = 'pl' | 'en' | 'de' | 'uk';

const languages = new Map<string | null, Language>([
  ['PL', 'pl'],
  ['EN', 'en'],
  ['DE', 'de'],
  ['UA', 'uk'],
]);

/** The app names its language by country: Ukrainian comes as "UA". */
export function languageOf(request: Request): Language {
  return languages.get(request.headers.get('Accept-Language')) ?? 'pl';
}
