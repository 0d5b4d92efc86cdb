import { freePlaces, type TakenPlaces } from '../availability/free-places.ts';
import { carriagePlans } from '../rolling-stock/carriages/carriages.ts';
import { drawCarriage } from '../rolling-stock/carriages/drawing.ts';
import { type TrainSet, trainSetOf } from '../rolling-stock/train-sets.ts';
import type { Train } from '../timetable/trains.ts';

interface DrawnTrain {
  train: Train;
  set: TrainSet;
}

export function drawnBy(service: 'first' | 'second', train: Train | undefined): DrawnTrain | undefined {
  const set = train && trainSetOf(train);
  return train && set?.seatMap === service ? { train, set } : undefined;
}

/** A carriage with what is free in it by now, unless the train has none of this number. */
export function carriageDrawing(
  { train, set }: DrawnTrain,
  carriage: number,
  taken: TakenPlaces,
): Response | undefined {
  const kind = set.carriages.find(({ number }) => number === carriage)?.kind;
  if (!kind) return undefined;
  const places = freePlaces(train, Date.now(), taken).filter((place) => place.carriage === carriage);
  const free = new Set(places.map(({ number }) => number));
  const drawing = drawCarriage(carriagePlans[kind], { carriage, isFree: ({ number }) => free.has(number) });
  return new Response(drawing, { headers: { 'Content-Type': 'image/svg+xml' } });
}
