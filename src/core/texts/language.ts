export const supportedLanguages = ['pl', 'en', 'uk', 'de'] as const;
export type AppLanguage = (typeof supportedLanguages)[number];

/** The app's language for a language code or locale of any age ("EN", "de_AT", "uk-UA"): Polish for those it can't speak. */
export function languageOf(code: string): AppLanguage {
  try {
    const { language } = new Intl.Locale(code.replaceAll('_', '-'));
    return supportedLanguages.find((supported) => supported === language) ?? 'pl';
  } catch {
    return 'pl';
  }
}

export function deviceLanguage(): AppLanguage {
  return languageOf(navigator.language);
}
