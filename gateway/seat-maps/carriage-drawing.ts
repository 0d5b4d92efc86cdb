import { freePlaces, type TakenPlaces } from '../availability/free-places.ts';
import { carriagePlans } from '../rolling-stock/carriages/carriages.ts';
import { drawCarriage } from '../rolling-stock/carriages/drawing.ts';
import type { Carriage } from '../rolling-stock/train-sets.ts';
import type { Train } from '../timetable/trains.ts';

/** A carriage with what is free in it by now. */
export function carriageDrawing(train: Train, { number, kind }: Carriage, taken: TakenPlaces): Response {
  const places = freePlaces(train, Date.now(), taken).filter(({ carriage }) => carriage === number);
  const free = new Set(places.map((place) => place.number));
  const drawing = drawCarriage(carriagePlans[kind], {
    carriage: number,
    isFree: (place) => free.has(place.number),
  });
  return new Response(drawing, { headers: { 'Content-Type': 'image/svg+xml' } });
}
