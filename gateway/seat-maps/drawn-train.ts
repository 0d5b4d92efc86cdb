import { type Carriage, type TrainSet, trainSetOf } from '../rolling-stock/train-sets.ts';
import type { Train } from '../timetable/trains.ts';

interface DrawnTrain {
  train: Train;
  set: TrainSet;
}

/** Lines of the "VT84" with a seat map. The others have none. */
const mappedLines = new Set([
  'Wydma',
  'Pasikonik',
  'Winobranie',
  'Szuwarek',
  'Źródełko',
  'Renesans',
  'Garncarz',
]);

/** Each train with a seat map is known to one of the two services. */
export function drawnBy(service: 'first' | 'second', train: Train | undefined): DrawnTrain | undefined {
  const set = train && trainSetOf(train);
  return train && set && serviceFor(set, train.name) === service ? { train, set } : undefined;
}

export function findCarriage(drawn: DrawnTrain | undefined, carriage: number): Carriage | undefined {
  return drawn?.set.carriages.find(({ number }) => number === carriage);
}

function serviceFor({ name }: TrainSet, line: string): 'first' | 'second' | undefined {
  switch (name) {
    case 'VT161':
      return 'first';
    case 'VT84':
      return mappedLines.has(line) ? 'first' : undefined;
    default:
      return 'second';
  }
}
