import type { Reduction, TrainCategory } from './reduction.ts';

/** The keys under which an entry says whether first and second class of a train know it. */
const flagsOfTrain: readonly [train: TrainCategory, first: string, second: string][] = [
  ['VXD', 'diz1', 'diz2'],
  ['VXC', 'da1', 'vi2'],
  ['VXB', 'dov1', 'dov2'],
  ['VXA', 'zov1', 'zov2'],
];

export function classFlags({
  trains,
  bothClasses,
}: Pick<Reduction, 'trains' | 'bothClasses'>): Record<string, number> {
  const flags = flagsOfTrain.flatMap(([train, first, second]) => {
    const isKnown = !trains || trains.includes(train);
    return [
      [first, isKnown && bothClasses ? 1 : 0],
      [second, isKnown ? 1 : 0],
    ] as const;
  });
  return Object.fromEntries(flags);
}
