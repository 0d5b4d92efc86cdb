/** What a place of a mask takes; its other characters stand for themselves. */
const places: Record<string, RegExp> = { '#': /\d/, A: /[A-Z]/ };

/**
 * Lays a text into a mask such as "##-###". What doesn't fit is passed over, so a copied text may hold blanks or points,
 * and the mask's own characters come as soon as it is their turn.
 */
export function maskText(mask: string, text: string): string {
  const left = [...text];
  let masked = '';
  for (const place of mask) {
    const fits = places[place];
    const next = fits ? left.findIndex((character) => fits.test(character)) : 0;
    if (next < 0) break;
    masked += fits ? left.splice(0, next + 1).at(-1) : place;
  }
  return masked;
}

interface Entry {
  readonly text: string;
  /** Where the next character goes. */
  readonly caret: number;
}

const countDigits = (text: string) => text.replace(/\D/g, '').length;

/**
 * What a formatted field shows when the browser has changed its text, and where the caret stands then. At the end of the
 * text everything typed is formatted. Before it, nobody could correct a digit if the others moved on: what was deleted
 * leaves a gap, and a digit typed into a full field takes the place of the next one.
 */
export function retype(format: (text: string) => string, before: string, { text, caret }: Entry): Entry {
  const head = text.slice(0, caret);
  let tail = text.slice(caret);
  const isDeletion = text.length < before.length && before.startsWith(head) && before.endsWith(tail);
  if (isDeletion) {
    const wasOnlyFormat = tail !== '' && format(text) === before;
    return { text: wasOnlyFormat ? before : text, caret };
  }
  if (tail === '') return { text: format(text), caret: format(text).length };
  while (tail !== '' && countDigits(format(head + tail)) < countDigits(head + tail)) tail = tail.slice(1);
  const typed = head + tail;
  const formatted = format(typed);
  // A digit was added to fill a gap that is still being typed in.
  if (countDigits(formatted) > countDigits(typed)) return { text: typed, caret };
  return { text: formatted, caret: placeBehindDigits(formatted, countDigits(head)) };
}

function placeBehindDigits(text: string, count: number): number {
  return text.match(`^(?:\\D*\\d){${count}}`)?.[0].length ?? text.length;
}
