/** The spaces at which no line may end: before a dash, and between a number and its unit. The operator may write some as web pages do. */
const firmSpaces = /&nbsp;| (?=–)|(?<=[\d}]) (?=(?:zł|€|%|Uhr|d|h|min|km|kg|дн|год|хв|км|кг)(?!\p{L}))/gu;
/** In Polish no line ends after a word of one letter either. */
const spacesAfterLetters = /(?<=(?:^|[\s([„|*])[aiouwz]) /gi;

/** Those that were shown before: to find where no line may end takes far longer than to draw them. */
const polishTexts = new Map<string, string>();
const otherTexts = new Map<string, string>();

/** The text as it is shown: what belongs together stays in one line. */
export function joinWords(text: string, language: string): string {
  const isPolish = language === 'pl';
  const known = isPolish ? polishTexts : otherTexts;
  let joined = known.get(text);
  if (joined === undefined) {
    joined = text.replace(firmSpaces, '\u00a0');
    if (isPolish) joined = joined.replace(spacesAfterLetters, '\u00a0');
    known.set(text, joined);
  }
  return joined;
}
