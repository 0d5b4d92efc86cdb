/** Texts by their keys, nested at will: the key "main.title" is the text `title` in the map `main`. */
export interface TextTree {
  readonly [segment: string]: string | TextTree;
}

/** One tree out of several; where two hold the same key, the later one's text counts. */
export function mergeTexts(...trees: TextTree[]): TextTree {
  const merged: Record<string, string | TextTree> = {};
  for (const tree of trees) {
    for (const [segment, entry] of Object.entries(tree)) {
      const held = merged[segment];
      merged[segment] =
        typeof held === 'object' && typeof entry === 'object' ? mergeTexts(held, entry) : entry;
    }
  }
  return merged;
}
