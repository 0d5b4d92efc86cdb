import { Hono } from 'hono';
import * as v from 'valibot';
import { refuseUnreadable } from '../refuse-unreadable.ts';
import { trainSetOf } from '../rolling-stock/train-sets.ts';
import { dayInPath, numberInPath } from '../timetable/path-values.ts';
import { findTrain } from '../timetable/trains.ts';
import { freePlaces, placeKey, type TakenPlaces } from './free-places.ts';

const question = v.object({
  train: numberInPath,
  /** On which the train sets out. */
  day: dayInPath,
  carriage: numberInPath,
  number: numberInPath,
  action: v.picklist(['take', 'give-back']),
});

/**
 * Takes a certain place away from everybody, and gives it back: by plain links, so that an address typed into a browser
 * does it. The answer tells whether the place can be had now, as the train fills by itself, too.
 */
export function placeCalls(taken: TakenPlaces) {
  return new Hono()
    .get('/:train/:day/:carriage/:number/:action', (c) => {
      const { train: trainNumber, day, carriage, number, action } = v.parse(question, c.req.param());
      const train = findTrain(trainNumber, day);
      const isAsked = (place: { carriage: number; number: number }) => {
        return place.carriage === carriage && place.number === number;
      };
      if (!train || !trainSetOf(train)?.places.some(isAsked)) return c.notFound();
      const key = placeKey(train, { carriage, number });
      if (action === 'take') taken.add(key);
      else taken.delete(key);
      return c.json({ isFree: freePlaces(train, Date.now(), taken).some(isAsked) });
    })
    .onError(refuseUnreadable);
}
