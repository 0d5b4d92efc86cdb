import { foldText, plainWords } from '#records/stations/fold-text';
import { namePattern } from './name-pattern';

/** The part of a name that a typed text has found, for marking it: from its first letter to behind its last. */
export function foundLetters(name: string, typed: string): readonly [from: number, to: number] | undefined {
  const words = plainWords(typed);
  if (words === '') return undefined;
  const pattern = namePattern(words);
  return findIn(name, pattern, 'expanded') ?? findIn(name, pattern, 'reduced');
}

/** Most letters are, and a list with many names is marked anew with each key. */
const isPlain = /[a-z\d]/;

function findIn(name: string, pattern: RegExp, umlauts: 'expanded' | 'reduced') {
  let plain = '';
  /** For each plain letter the place of the one that it stands for. */
  const places: number[] = [];
  for (let place = 0; place < name.length; place++) {
    const letter = name.charAt(place);
    const folded = isPlain.test(letter)
      ? letter
      : plainWords(foldText(letter, umlauts)) || (plain.endsWith(' ') ? '' : ' ');
    plain += folded;
    for (const _ of folded) places.push(place);
  }
  const found = pattern.exec(plain);
  const from = found && places[found.index];
  const to = found && places[found.index + found[0].length - 1];
  return from != null && to != null ? ([from, to + 1] as const) : undefined;
}
