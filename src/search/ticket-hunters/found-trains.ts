import * as v from 'valibot';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { optionalDate, textOr, wholeNumber, wholeOr } from '#records/services/read-values';
import { isSameStation, type StationCode, stationCode } from '#records/stations/station-code';
import { type TravelClass, travelClasses } from './ticket-search';

/** A train with what a ticket for it costs one adult. */
export interface FoundTrain {
  readonly number: number;
  readonly category: string;
  readonly from: TrainEnd;
  readonly to: TrainEnd;
  /** The least in each class that there is one for, the cheaper class first. */
  readonly prices: readonly ClassPrice[];
}

interface TrainEnd {
  readonly station: StationCode;
  readonly name: string;
  readonly time: VxcDateTime;
}

export interface ClassPrice {
  readonly travelClass: TravelClass;
  /** In grosze. */
  readonly price: number;
}

const epaNumber = v.pipe(
  wholeOr(0),
  v.transform((number) => stationCode('epa', number)),
);

/** A train in one class, at one price. */
const ticket = v.object({
  vehicleNumber: v.pipe(
    v.string(),
    v.transform((text) => Number(text) || 0),
  ),
  trainCategory: textOr(''),
  trainClass: v.pipe(
    v.nullish(v.string(), 'CLASS_0'),
    v.transform((text) => Number(text.replace('CLASS_', ''))),
    wholeNumber,
  ),
  price: wholeOr(0),
  departureDate: optionalDate,
  departureStationNumber: epaNumber,
  departureStationName: textOr(''),
  arrivalDate: optionalDate,
  arrivalStationNumber: epaNumber,
  arrivalStationName: textOr(''),
});
type Ticket = v.InferOutput<typeof ticket>;

/** A page of tickets, by their trains. */
export const foundTrains = v.pipe(
  v.object({ elements: v.array(ticket), allResultsAmount: wholeOr(0) }),
  v.transform(({ elements, allResultsAmount }) => ({
    trains: trainsOf(elements),
    /** How many tickets there are on all pages. */
    total: allResultsAmount,
  })),
);
export type FoundPage = v.InferOutput<typeof foundTrains>;

/** In the order in which the trains first appear. One that doesn't say when it runs can't be found again, and is left out. */
function trainsOf(tickets: readonly Ticket[]): readonly FoundTrain[] {
  const trains: FoundTrain[] = [];
  for (const ticket of tickets) {
    const train = trainOf(ticket);
    if (!train) continue;
    const place = trains.findIndex((other) => isSameTrain(other, train));
    const known = trains[place];
    if (known) trains[place] = { ...known, prices: leastPrices([...known.prices, ...train.prices]) };
    else trains.push(train);
  }
  return trains;
}

function trainOf(ticket: Ticket): FoundTrain | undefined {
  const { departureDate, arrivalDate, price } = ticket;
  const travelClass = travelClasses.find((known) => known === ticket.trainClass);
  if (!departureDate || !arrivalDate || !travelClass || price <= 0) return undefined;
  return {
    number: ticket.vehicleNumber,
    category: ticket.trainCategory,
    from: {
      station: ticket.departureStationNumber,
      name: ticket.departureStationName,
      time: departureDate,
    },
    to: { station: ticket.arrivalStationNumber, name: ticket.arrivalStationName, time: arrivalDate },
    prices: [{ travelClass, price }],
  };
}

function isSameTrain(one: FoundTrain, other: FoundTrain): boolean {
  return one.number === other.number && isSameEnd(one.from, other.from) && isSameEnd(one.to, other.to);
}

function isSameEnd(one: TrainEnd, other: TrainEnd): boolean {
  return isSameStation(one.station, other.station) && one.time.equals(other.time);
}

function leastPrices(prices: readonly ClassPrice[]): readonly ClassPrice[] {
  return travelClasses.flatMap((travelClass) => {
    const ofClass = prices.filter((price) => price.travelClass === travelClass);
    return ofClass.toSorted((one, other) => one.price - other.price).slice(0, 1);
  });
}
