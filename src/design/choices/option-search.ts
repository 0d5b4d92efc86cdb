import { foldText, plainWords } from '#records/stations/fold-text';

interface Titled {
  readonly title: string;
  readonly subtitle?: string | undefined;
}

/** Whoever looks for "Österreich" may type "oster" as well as "oester". */
function spellings(text: string): readonly string[] {
  return [plainWords(text), plainWords(foldText(text, 'reduced'))];
}

/** The options that have what was typed in their title or subtitle. */
export function findOptions<Option extends Titled>(
  options: readonly Option[],
  typed: string,
): readonly Option[] {
  const words = plainWords(typed);
  if (words === '') return options;
  return options.filter(({ title, subtitle = '' }) =>
    [title, subtitle].flatMap(spellings).some((text) => text.includes(words)),
  );
}

/** The place of the first option whose title begins with what was typed, or -1. */
export function findOptionStart(options: readonly Titled[], typed: string): number {
  const words = plainWords(typed);
  return options.findIndex(({ title }) => spellings(title).some((text) => text.startsWith(words)));
}
