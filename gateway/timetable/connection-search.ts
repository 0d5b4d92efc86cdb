import type { Temporal } from 'temporal-polyfill';
import { type Call, type Ride, type Train, trainsOn } from './trains.ts';

export interface Question {
  /** Where several stations stand for a city, the foremost comes first. */
  from: readonly number[];
  to: readonly number[];
  /** Connections leave from then on, on the same day. */
  earliest: Temporal.ZonedDateTime;
  maxChanges: number;
  /** In minutes, as are the stays. */
  minChangeTime: number;
  maxChangeTime: number;
  /** In the order of the journey. A train may pass one without a stay; a stay needs a change there. */
  via: readonly { stations: readonly number[]; stay: number }[];
  suits: (train: Train) => boolean;
}

/** Sitting in a train as it leaves a stop. */
interface Seat {
  train: Train;
  call: Call;
  /** The same seat one stop further. Nobody leaves the last stop, so that one only arrives. */
  next: Seat | undefined;
  /** What is known of the rest of the journey, by the changes that it may take and the stations passed. */
  rests: (Rest | undefined)[];
}

interface Rest {
  arrival: number;
  alightAt: Call;
  changeTo?: { seat: Seat; rest: Rest };
}

const minute = 60_000;

/**
 * For each train that leaves on the day, the earliest arrival with no change, with one, and so on. Direct trains are
 * all kept; a change must bring the traveller there sooner than whatever leaves later.
 */
export function findConnections(question: Question): Ride[][] {
  const { earliest, from, to, maxChanges, via } = question;
  if (from.some((station) => to.includes(station))) return [];

  const day = earliest.toPlainDate();
  const nextDay = earliest.startOfDay().add({ days: 1 }).epochMilliseconds;
  const trains = [-1, 0, 1].flatMap((days) => trainsOn(day.add({ days }))).filter(question.suits);
  const seatsByStation = byStation(trains.flatMap(seatsIn));
  const starts = new Set(trains.map((train) => foremostCall(train, from)));
  const goals = new Set(trains.map((train) => foremostCall(train, to)));

  /** Of all that leaves later. A change that brings nobody there sooner isn't looked for. */
  let earliestArrival = Number.POSITIVE_INFINITY;

  // What leaves on the next day shows which late connections only wait through the night.
  const found = from
    .flatMap((station) => seatsByStation.get(station) ?? [])
    .filter(({ call }) => starts.has(call) && call.departure >= earliest.epochMilliseconds)
    .sort((one, other) => other.call.departure - one.call.departure)
    .flatMap((seat) => {
      const connections = Array.from({ length: maxChanges + 1 }, (_, changes) => {
        const rest = restFrom(seat, changes, 0);
        return rest ? ridesOf(seat, rest) : [];
      }).filter((rides, changes) => rides.length === changes + 1);
      earliestArrival = Math.min(earliestArrival, ...connections.map(arrivalOf));
      return connections;
    });
  return withoutDetours(found).filter((rides) => departureOf(rides) < nextDay);

  function restFrom(seat: Seat, changes: number, passed: number): Rest | undefined {
    const key = changes * (via.length + 1) + passed;
    if (!(key in seat.rests)) seat.rests[key] = findRest(seat, changes, passed);
    return seat.rests[key];
  }

  function findRest({ next: seat }: Seat, changes: number, passedBefore: number): Rest | undefined {
    if (!seat) return undefined;
    const { call } = seat;
    const wanted = via[passedBefore];
    const stay = wanted?.stations.includes(call.station) ? wanted.stay : undefined;
    const passed = stay === 0 ? passedBefore + 1 : passedBefore;
    if (passed === via.length && goals.has(call)) return { arrival: call.arrival, alightAt: call };

    if (changes > 0 && call.arrival > earliestArrival) return undefined;
    let best = restFrom(seat, changes, passed);
    if (changes === 0) return best;
    const passedAfterStay = stay ? passed + 1 : passed;
    const ready = call.arrival + Math.max(stay ?? 0, question.minChangeTime) * minute;
    const latest = Math.min(call.arrival + ((stay ?? 0) + question.maxChangeTime) * minute, earliestArrival);
    const departures = seatsByStation.get(call.station) ?? [];
    for (let index = firstFrom(departures, ready); index < departures.length; index++) {
      const other = departures[index];
      if (!other || other.call.departure > latest || (best && other.call.departure >= best.arrival)) break;
      const rest = restFrom(other, changes - 1, passedAfterStay);
      if (rest && (!best || rest.arrival < best.arrival)) {
        best = { arrival: rest.arrival, alightAt: call, changeTo: { seat: other, rest } };
      }
    }
    return best;
  }
}

function seatsIn(train: Train): Seat[] {
  const seats = train.calls.map((call): Seat => ({ train, call, next: undefined, rests: [] }));
  seats.forEach((seat, index) => {
    seat.next = seats[index + 1];
  });
  return seats;
}

/** Those that leave each station, the first to leave first. */
function byStation(seats: readonly Seat[]): Map<number, Seat[]> {
  const stations = new Map<number, Seat[]>();
  for (const seat of seats) {
    if (!seat.next) continue;
    const others = stations.get(seat.call.station);
    if (others) others.push(seat);
    else stations.set(seat.call.station, [seat]);
  }
  for (const leaving of stations.values()) {
    leaving.sort((one, other) => one.call.departure - other.call.departure);
  }
  return stations;
}

/** Where a traveller to or from a city gets off or on a train that calls at several of its stations. */
function foremostCall({ calls }: Train, stations: readonly number[]): Call | undefined {
  for (const station of stations) {
    const call = calls.find((call) => call.station === station);
    if (call) return call;
  }
  return undefined;
}

/** The place of the first seat that leaves at a time or later, in a list by departure. */
function firstFrom(seats: readonly Seat[], time: number): number {
  let [low, high] = [0, seats.length];
  while (low < high) {
    const middle = (low + high) >> 1;
    if ((seats[middle]?.call.departure ?? 0) < time) low = middle + 1;
    else high = middle;
  }
  return low;
}

function ridesOf({ train, call }: Seat, { alightAt, changeTo }: Rest): Ride[] {
  const ride = { train, from: call, to: alightAt };
  return changeTo ? [ride, ...ridesOf(changeTo.seat, changeTo.rest)] : [ride];
}

function withoutDetours(connections: readonly Ride[][]): Ride[][] {
  const latestFirst = connections
    .map((rides) => ({ rides, departure: departureOf(rides), arrival: arrivalOf(rides) }))
    .sort(
      (one, other) =>
        other.departure - one.departure ||
        one.arrival - other.arrival ||
        one.rides.length - other.rides.length,
    );
  let earliestArrival = Number.POSITIVE_INFINITY;
  const kept = latestFirst.filter(({ rides, arrival }) => {
    const isSooner = arrival < earliestArrival;
    if (isSooner) earliestArrival = arrival;
    return isSooner || rides.length === 1;
  });
  return kept.map(({ rides }) => rides).reverse();
}

export function departureOf(rides: readonly Ride[]): number {
  return rides[0]?.from.departure ?? 0;
}

export function arrivalOf(rides: readonly Ride[]): number {
  return rides.at(-1)?.to.arrival ?? 0;
}
