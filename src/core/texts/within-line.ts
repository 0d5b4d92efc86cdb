import { currentLanguage } from './translations';

/** In German only small words lose their capital: "am Tisch", but "Ruhebereich". */
const smallWords = /^(Am|An|Auf|Bei|Beliebiger|Für|Im|In|Mit|Ohne) /;

/** A name that begins with a capital, as it stands within a line. */
export function withinLine(name: string): string {
  const language = currentLanguage();
  if (language === 'de' && !smallWords.test(name)) return name;
  return name.replace(/^\p{Lu}(?=\p{Ll}|\s)/u, (letter) => letter.toLocaleLowerCase(language));
}
