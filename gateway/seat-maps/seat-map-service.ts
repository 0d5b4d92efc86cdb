import { Hono } from 'hono';
import * as v from 'valibot';
import type { TakenPlaces } from '../availability/free-places.ts';
import { refuseUnreadable } from '../refuse-unreadable.ts';
import { dayInPath, numberInPath } from '../timetable/path-values.ts';
import { findTrain, warsawTimeOf } from '../timetable/trains.ts';
import { drawnBy } from './drawn-train.ts';
import { firstService } from './first-service.ts';
import { secondService } from './second-service.ts';

const question = v.object({ train: numberInPath, day: dayInPath });

/** Two services draw the carriages. The search tells which trains the first one knows, this tells of the second. */
export function seatMapService(taken: TakenPlaces) {
  return new Hono()
    .get('/available/:train/:day', (c) => {
      return c.json({ available: isDrawnBySecond(v.parse(question, c.req.param())) });
    })
    .route('/', firstService(taken))
    .route('/', secondService(taken))
    .onError(refuseUnreadable);
}

/** Travellers name the day on which they get on, and a late train may have set out on the one before. */
function isDrawnBySecond({ train, day }: v.InferOutput<typeof question>): boolean {
  return [day, day.subtract({ days: 1 })]
    .map((start) => drawnBy('second', findTrain(train, start)))
    .some((drawn) =>
      drawn?.train.calls
        .slice(0, -1)
        .some(({ departure }) => warsawTimeOf(departure).toPlainDate().equals(day)),
    );
}
