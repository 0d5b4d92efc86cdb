import { Hono } from 'hono';
import * as v from 'valibot';
import { localTime } from '../local-time.ts';
import { numberInPath, stationInPath } from '../timetable/path-values.ts';
import { findRide } from '../timetable/trains.ts';
import { type Occupancy, occupancyOf } from './occupancy.ts';

const question = v.object({
  category: v.string(),
  train: numberInPath,
  departure: localTime,
  arrival: localTime,
  from: stationInPath('kodEPA'),
  to: stationInPath('kodEPA'),
});

/** Tells how full a train is. */
export function availabilityService() {
  return new Hono().get('/frequency/:category/:train/:departure/:arrival/:from/:to', (c) => {
    const read = v.safeParse(question, c.req.param());
    if (!read.success) return c.json({ message: v.summarize(read.issues) }, 400);
    const { category, train: number, departure, from, to } = read.output;
    const train = findRide(number, departure, [from, to])?.train;
    if (train?.category !== category) return c.json({ message: `No such train: ${category} ${number}` }, 404);
    const seats = occupancyOf(train, Date.now()).filter(({ kind }) => kind === 1);
    return c.json(availabilityAnswer(seats));
  });
}

function availabilityAnswer(classes: readonly Occupancy[]) {
  if (classes.length === 0) return {};
  const places = classes.reduce((sum, occupancy) => sum + occupancy.places, 0);
  const free = classes.reduce((sum, occupancy) => sum + freePlaces(occupancy), 0);
  return {
    ...Object.fromEntries(classes.map((one) => [`CLASS${one.travelClass}`, [classEntry(one)]])),
    serviceType: 'FREQUENCY',
    availabilityPercent: (100 * free) / places,
  };
}

function classEntry(occupancy: Occupancy) {
  return {
    noOfAllSpots: occupancy.places,
    noOfAvailableSpots: freePlaces(occupancy),
    noOfBlockedSpots: occupancy.blocked,
    noOfReservedSpots: occupancy.reserved,
    trainClass: `CLASS_${occupancy.travelClass}`,
    type: 'SEAT',
  };
}

function freePlaces({ places, blocked, reserved }: Occupancy): number {
  return places - blocked - reserved;
}
