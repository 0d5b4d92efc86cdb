import { Hono } from 'hono';
import { Temporal } from 'temporal-polyfill';
import { trainSetOf } from '../rolling-stock/train-sets.ts';
import { findTrain, warsawTimeOf } from '../timetable/trains.ts';

export function seatMapService() {
  return new Hono().get('/available/:train{\\d+}/:day{\\d{8}}', (c) => {
    const { train, day } = c.req.param();
    return c.json({ available: hasSeatMap(Number(train), day) });
  });
}

/** Travellers name the day on which they get on, and a late train may have set out on the one before. */
function hasSeatMap(trainNumber: number, dayText: string): boolean {
  const day = Temporal.PlainDate.from(dayText);
  return [day, day.subtract({ days: 1 })]
    .map((start) => findTrain(trainNumber, start))
    .some(
      (train) =>
        train !== undefined &&
        trainSetOf(train)?.seatMap === 'second' &&
        train.calls.slice(0, -1).some(({ departure }) => warsawTimeOf(departure).toPlainDate().equals(day)),
    );
}
