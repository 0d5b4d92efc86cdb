import { expect, test } from 'vitest';

type Tree = { [segment: string]: string | Tree };

const files = import.meta.glob<Tree>('./*/**/*.json', { eager: true, import: 'default' });

function textsIn(tree: Tree, path = ''): [key: string, text: string][] {
  return Object.entries(tree).flatMap(([segment, entry]) =>
    typeof entry === 'string' ? [[path + segment, entry] as const] : textsIn(entry, `${path}${segment}.`),
  ) as [string, string][];
}

function textsOf(language: string): [key: string, text: string][] {
  return Object.entries(files)
    .filter(([file]) => file.startsWith(`./${language}/`))
    .flatMap(([, tree]) => textsIn(tree));
}

const pluralForm = /-(\d+)$/;

/** The forms that every count of the language finds: 1 for one, 2 for few, 5 for all others. */
function formsOf(language: string): string[] {
  const { pluralCategories } = new Intl.PluralRules(language).resolvedOptions();
  return pluralCategories.includes('few') ? ['1', '2', '5'] : ['1', '5'];
}

/** What the app fills in or splits a text at. The forms of one plural share theirs, as "one minute" needs no number. */
function marksByKey(language: string): Record<string, string[]> {
  const marks: Record<string, Set<string>> = {};
  for (const [key, text] of textsOf(language)) {
    const stem = key.replace(pluralForm, '-');
    const bars = text.split('|').length - 1;
    marks[stem] ??= new Set();
    for (const mark of [...(text.match(/\{\w+\}/g) ?? []), `${bars} bars`]) marks[stem].add(mark);
  }
  return Object.fromEntries(Object.entries(marks).map(([stem, found]) => [stem, [...found].toSorted()]));
}

test.each(['en', 'de', 'uk'])(
  '"%s" has every text of the Polish files, with the same {places} and |marks|',
  (language) => {
    expect(marksByKey(language)).toEqual(marksByKey('pl'));
  },
);

test.each(['pl', 'en', 'de', 'uk'])(
  '"%s" has no text twice, none empty, and all plural forms that it needs',
  (language) => {
    const texts = textsOf(language);
    const keys = texts.map(([key]) => key);
    expect(keys.filter((key, place) => keys.indexOf(key) !== place)).toEqual([]);
    expect(texts.filter(([, text]) => text.trim() === '')).toEqual([]);
    const plurals = new Set(
      keys.filter((key) => pluralForm.test(key)).map((key) => key.replace(pluralForm, '')),
    );
    const needed = [...plurals].flatMap((stem) => formsOf(language).map((form) => `${stem}-${form}`));
    expect(needed.filter((key) => !keys.includes(key))).toEqual([]);
  },
);
