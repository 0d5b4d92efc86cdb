import { Hono } from 'hono';
import * as v from 'valibot';
import type { TakenPlaces } from '../availability/free-places.ts';
import { carriagePlans } from '../rolling-stock/carriages/carriages.ts';
import { layoutOf } from '../rolling-stock/carriages/layout.ts';
import { dayInPath, minuteInPath, numberInPath } from '../timetable/path-values.ts';
import { type Call, findRideOn, findTrain, type Train, warsawTimeOf } from '../timetable/trains.ts';
import { carriageDrawing } from './carriage-drawing.ts';
import { compositionOf } from './composition.ts';
import { drawnBy, findCarriage } from './drawn-train.ts';
import { drivingDirectionOf } from './driving-direction.ts';

/** Its calls have one more word in their path. */
const oddTrain = 8100;

const directionQuestion = v.object({
  train: numberInPath,
  day: dayInPath,
  from: numberInPath,
  to: numberInPath,
});

/** A train is named by when it leaves its first stop. */
const layoutQuestion = v.object({
  category: v.string(),
  train: numberInPath,
  start: minuteInPath,
  carriage: numberInPath,
});

/** The stops of a train are counted from 1. */
const compositionQuestion = v.object({
  ...v.omit(layoutQuestion, ['carriage']).entries,
  from: numberInPath,
  to: numberInPath,
});

const drawingQuestion = v.object({
  ...layoutQuestion.entries,
  ...compositionQuestion.entries,
  day: dayInPath,
});

export function firstService(taken: TakenPlaces) {
  return new Hono()
    .on(
      'GET',
      [`/kierunek/${oddTrain}/*`, `/sklad/:category/${oddTrain}/*`, `/wagon/:form/:category/${oddTrain}/*`],
      (c) => c.notFound(),
    )
    .on('GET', paths('kierunek', ':train/:day/:from/:to'), (c) => {
      const { train, day, from, to } = v.parse(directionQuestion, c.req.param());
      const drawn = drawnBy('first', findRideOn(day, train, [from, to])?.train);
      if (!drawn) return c.notFound();
      const { begins, changes } = drivingDirectionOf(drawn.train);
      return c.json({ kierunek: `${begins === 'left' ? 'Left' : 'Right'}${changes ? 'AndChange' : ''}` });
    })
    .on('GET', paths('sklad', ':category/:train/:start/:from/:to'), (c) => {
      const question = v.parse(compositionQuestion, c.req.param());
      const drawn = findDrawn(question);
      return drawn && boardingOf(drawn.train, question) ? c.json(compositionOf(drawn.set)) : c.notFound();
    })
    .on('GET', paths('wagon/json', ':category/:train/:carriage/:start'), (c) => {
      const question = v.parse(layoutQuestion, c.req.param());
      const carriage = findCarriage(findDrawn(question), question.carriage);
      return carriage ? c.json({ layoutNT: layoutOf(carriagePlans[carriage.kind]) }) : c.notFound();
    })
    .on('GET', paths('wagon/svg', ':category/:train/:carriage/:start/:day/:from/:to/4'), (c) => {
      const question = v.parse(drawingQuestion, c.req.param());
      const drawn = findDrawn(question);
      const carriage = findCarriage(drawn, question.carriage);
      const boarding = drawn && boardingOf(drawn.train, question);
      const isOnDay = boarding && warsawTimeOf(boarding.departure).toPlainDate().equals(question.day);
      return carriage && isOnDay ? carriageDrawing(drawn.train, carriage, taken) : c.notFound();
    });
}

function paths(word: string, rest: string): string[] {
  return [`/${word}/${rest}`, `/${word}/dazir/${rest.replace(':train', `:train{${oddTrain}}`)}`];
}

function findDrawn({
  category,
  train: number,
  start,
}: Omit<v.InferOutput<typeof layoutQuestion>, 'carriage'>) {
  const train = findTrain(number, start.toPlainDate());
  const setsOut = warsawTimeOf(train?.calls[0]?.departure ?? 0).toPlainDateTime();
  return train?.category === category && setsOut.equals(start) ? drawnBy('first', train) : undefined;
}

/** Where a traveller gets on who leaves at a later stop. */
function boardingOf({ calls }: Train, { from, to }: { from: number; to: number }): Call | undefined {
  return from < to && to <= calls.length ? calls[from - 1] : undefined;
}
