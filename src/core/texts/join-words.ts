/** The spaces at which no line may end: before a dash, and between a number and its unit. The operator may write some as web pages do. */
const firmSpaces = /&nbsp;| (?=–)|(?<=[\d}]) (?=(?:zł|€|%|Uhr|d|h|min|km|kg|дн|год|хв|км|кг)(?!\p{L}))/gu;
/** In Polish and Ukrainian no line ends after a word of one letter either. */
const spacesAfterLetters: Readonly<Record<string, RegExp>> = {
  pl: /(?<=(?:^|[\s([„|*])[aiouwz]) /gi,
  uk: /(?<=(?:^|[\s([«|*])[авзійоу]) /gi,
};

/** Those that were shown before, by their language: to find where no line may end takes far longer than to draw them. */
const knownTexts = new Map<string, Map<string, string>>();

/** The text as it is shown: what belongs together stays in one line. */
export function joinWords(text: string, language: string): string {
  const known = knownTexts.get(language) ?? new Map<string, string>();
  knownTexts.set(language, known);
  let joined = known.get(text);
  if (joined === undefined) {
    const afterLetters = spacesAfterLetters[language];
    joined = text.replace(firmSpaces, '\u00a0');
    if (afterLetters) joined = joined.replace(afterLetters, '\u00a0');
    known.set(text, joined);
  }
  return joined;
}
