/** So many letters of a text without any sentence are enough to know what it is about. */
const enough = 200;

/** A full stop ends a sentence if another one follows: neither in "59.00 zł" nor in "ul. Dworcowa". */
const sentence = /^.+?(?<!\s(?:al|im|np|os|pl|św|ul))\.(?=\s+["“„«(]?\p{Lu})/su;

/** How a long text begins. */
export function firstSentence(text: string): string {
  return sentence.exec(text)?.[0] ?? `${text.slice(0, enough).trimEnd()}…`;
}
