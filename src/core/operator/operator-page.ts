import { environment } from '#core/environment';
import { currentLanguage } from '#core/texts/translations';

/** The address of a page of the operator's web site, in the app's language. */
export function operatorPage(page: keyof typeof environment.pages): string {
  return environment.pages[page].replace('{language}', currentLanguage());
}
