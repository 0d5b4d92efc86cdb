import { Hono } from 'hono';
import * as v from 'valibot';
import type { TakenPlaces } from '../availability/free-places.ts';
import type { Carriage, TrainSet } from '../rolling-stock/train-sets.ts';
import { minuteInPath, numberInPath, stationInPath } from '../timetable/path-values.ts';
import { findRide, warsawTimeOf } from '../timetable/trains.ts';
import { carriageDrawing } from './carriage-drawing.ts';
import { compositionOf } from './composition.ts';
import { drawnBy, findCarriage } from './drawn-train.ts';
import { drivingDirectionOf } from './driving-direction.ts';

const compositionQuestion = v.object({
  category: v.string(),
  train: numberInPath,
  departure: minuteInPath,
  arrival: minuteInPath,
  from: stationInPath('kodEPA'),
  to: stationInPath('kodEPA'),
});

const drawingQuestion = v.object({
  ...compositionQuestion.entries,
  carriage: numberInPath,
  scheme: v.string(),
});

/** Where a scheme begins with one of these, a driver's cab rounds the carriage off on its left or on its right. */
const schemes = { cabFirst: 1280, cabOpen: 1290, others: 1200 };

export function secondService(taken: TakenPlaces) {
  return new Hono()
    .get('/sklad/dazir/:category/:train/:departure/:from/:arrival/:to', (c) => {
      const drawn = findDrawn(v.parse(compositionQuestion, c.req.param()));
      if (!drawn) return c.notFound();
      const { begins, changes } = drivingDirectionOf(drawn.train);
      const { carriages } = drawn.set;
      return c.json({
        ...compositionOf(drawn.set),
        kierunekJazdy: begins === 'left' ? 1 : -1,
        zmieniaKierunek: changes,
        wagonyNiedostepne: carriages.filter(({ isInUse }) => !isInUse).map(({ number }) => number),
        wagonySchemat: Object.fromEntries(carriages.map((carriage) => [carriage.number, schemeOf(carriage)])),
        klasaDomyslnyWagon: { 1: largestCarriage(drawn.set, 1), 2: largestCarriage(drawn.set, 2) },
      });
    })
    .get('/wagon/svg/dazir/:category/:train/:carriage/:scheme/:departure/:arrival/:from/:to', (c) => {
      const question = v.parse(drawingQuestion, c.req.param());
      const drawn = findDrawn(question);
      const carriage = findCarriage(drawn, question.carriage);
      return drawn && carriage && schemeOf(carriage) === question.scheme
        ? carriageDrawing(drawn.train, carriage, taken)
        : c.notFound();
    });
}

function findDrawn(question: v.InferOutput<typeof compositionQuestion>) {
  const { category, train, departure, arrival, from, to } = question;
  const ride = findRide(train, departure, [from, to]);
  const arrives = warsawTimeOf(ride?.to.arrival ?? 0).toPlainDateTime();
  return ride?.train.category === category && arrives.equals(arrival)
    ? drawnBy('second', ride.train)
    : undefined;
}

function schemeOf({ kind, classes }: Carriage): string {
  const form = kind === 'cabFirst' || kind === 'cabOpen' ? schemes[kind] : schemes.others;
  return [form, ...classes].join(',');
}

/** The one with the most seats of a class. */
function largestCarriage({ carriages, places }: TrainSet, travelClass: number): number | undefined {
  const seatsIn = ({ number }: Carriage) => {
    return places.filter((place) => place.carriage === number && place.travelClass === travelClass).length;
  };
  return carriages
    .filter(({ classes }) => classes.includes(travelClass))
    .toSorted((one, other) => seatsIn(other) - seatsIn(one))[0]?.number;
}
