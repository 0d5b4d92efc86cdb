import { Temporal } from 'temporal-polyfill';
import * as v from 'valibot';
import { chance, occupancyOf } from '../availability/occupancy.ts';
import { domesticPrices, findReduction } from '../prices/domestic-prices.ts';
import { offers } from '../reference/offers.ts';
import { stations } from '../reference/stations.ts';
import { trainSetOf } from '../rolling-stock/train-sets.ts';
import { type Call, isPolish, type Ride, type Train, trainsOn, warsawTimeOf } from '../timetable/trains.ts';
import { warsawNow } from '../warsaw-time.ts';

const whole = v.pipe(v.number(), v.integer(), v.minValue(0));
const atLeastOne = v.pipe(whole, v.minValue(1));

/** How many days ahead tickets are sold. */
const salePeriod = 30;

const stationsByEpa = new Map(stations.entries.map((station) => [station.kodEPA, station]));

const knownStations = v.pipe(
  v.array(whole),
  v.check((codes) => codes.every((code) => stationsByEpa.has(code)), 'must be stations'),
  v.transform((codes) => codes.flatMap((code) => stationsByEpa.get(code)?.kod ?? [])),
);

const dayOnSale = v.pipe(
  v.string(),
  v.isoDate(),
  v.transform((day) => Temporal.PlainDate.from(day)),
  v.check((day) => {
    const { days } = warsawNow().toPlainDate().until(day);
    return days >= 0 && days <= salePeriod;
  }, 'must be a day on which tickets are sold'),
);

export const cheapTicketsQuestion = v.pipe(
  v.strictObject({
    date: dayOnSale,
    fromStations: knownStations,
    toStations: knownStations,
    maxNoOfResults: atLeastOne,
    maxPriceFilter: whole,
    minPriceFilter: whole,
    pageNumber: atLeastOne,
    usePopularity: v.boolean(),
    sortingRequest: v.pipe(
      v.array(
        v.strictObject({
          element: v.picklist(['DEPARTURE_DATE', 'PRICE']),
          direction: v.picklist(['ASCENDING', 'DESCENDING']),
        }),
      ),
      v.maxLength(1),
    ),
    trainCategoriesFilter: v.array(v.picklist(['VXA', 'VXB', 'VXC', 'VXD'])),
    trainClassFilter: v.array(v.picklist([1, 2])),
  }),
  v.check((asked) => asked.minPriceFilter <= asked.maxPriceFilter, 'the lowest price is above the highest'),
  v.check((asked) => asked.usePopularity === (asked.sortingRequest.length === 0), 'one order is enough'),
);
type Question = v.InferOutput<typeof cheapTicketsQuestion>;

/** Where people want to go who don't mind where, the most popular first. */
const destinations = [
  'Kraków Główny',
  'Warszawa Centralna',
  'Gdańsk Główny',
  'Wrocław Główny',
  'Poznań Główny',
  'Zakopane',
  'Łódź Fabryczna',
  'Toruń Główny',
  'Lublin Główny',
  'Katowice',
  'Szczecin Główny',
  'Białystok',
  'Olsztyn Główny',
  'Rzeszów Główny',
  'Zamość',
].flatMap((name) => stations.entries.find(({ nazwa }) => nazwa === name)?.kod ?? []);

const fullFare = findReduction(1010);
const ordinaryOffer = offers.entries.find(({ kod }) => kod === 1);

interface Found {
  ride: Ride;
  travelClass: 1 | 2;
  price: number;
  emptySpace: number;
  popularity: number;
}

/** The trains of a day that somebody can still buy a ticket for, each of their classes at what it costs one adult. */
export function findCheapTickets(question: Question) {
  const { pageNumber, maxNoOfResults, minPriceFilter, maxPriceFilter, trainClassFilter } = question;
  const now = Date.now();
  // A night train may have set out on the evening before.
  const found = [question.date.subtract({ days: 1 }), question.date]
    .flatMap(trainsOn)
    .filter((train) => question.trainCategoriesFilter.some((category) => category === train.category))
    .flatMap((train) => ridesOn(train, question))
    .filter(({ from }) => from.departure > now && isOn(question.date, from.departure))
    .flatMap((ride) => ticketsFor(ride, now))
    .filter(({ travelClass, price }) => {
      return trainClassFilter.includes(travelClass) && price >= minPriceFilter && price <= maxPriceFilter;
    })
    .toSorted(orderOf(question));
  const first = (pageNumber - 1) * maxNoOfResults;
  const page = found.slice(first, first + maxNoOfResults);
  return {
    elements: page.map(elementOf),
    allResultsAmount: found.length,
    resultFromNo: page.length > 0 ? first + 1 : 0,
    resultToNo: first + page.length,
  };
}

function isOn(day: Temporal.PlainDate, milliseconds: number): boolean {
  return warsawTimeOf(milliseconds).toPlainDate().equals(day);
}

function orderOf({ sortingRequest: [sorting] }: Question) {
  if (!sorting) return (one: Found, other: Found) => other.popularity - one.popularity;
  const value = ({ price, ride }: Found) => (sorting.element === 'PRICE' ? price : ride.from.departure);
  const sign = sorting.direction === 'ASCENDING' ? 1 : -1;
  return (one: Found, other: Found) => sign * (value(one) - value(other));
}

/** Of a city's stations, the foremost at which the train stops counts. */
function ridesOn(train: Train, { fromStations, toStations }: Question): readonly Ride[] {
  const callAt = (station: number) => train.calls.find((call) => call.station === station);
  const ends = (asked: readonly number[]): readonly Call[] => {
    const calls = (asked.length > 0 ? asked : destinations).flatMap((station) => callAt(station) ?? []);
    return asked.length > 0 ? calls.slice(0, 1) : calls;
  };
  return ends(fromStations).flatMap((from) =>
    ends(toStations)
      .filter((to) => to.arrival > from.departure && cityOf(to.station) !== cityOf(from.station))
      .map((to) => ({ train, from, to })),
  );
}

function cityOf(code: number): number {
  return stations.entries.find(({ kod }) => kod === code)?.kodAglomeracji || code;
}

function ticketsFor(ride: Ride, now: number): readonly Found[] {
  if (!trainSetOf(ride.train) || !isPolish(ride.to.station) || !fullFare || !ordinaryOffer) return [];
  const free = occupancyOf(ride.train, now).filter(({ kind }) => kind === 1);
  return domesticPrices([ride], ordinaryOffer, [fullFare], now, 'pl').flatMap((line) => {
    const group = free.find(({ travelClass }) => travelClass === line.klasa);
    const emptySpace = group ? group.places - group.blocked - group.reserved : 0;
    if (line.rodzajMiejscaKod !== 1 || emptySpace === 0) return [];
    const popularity = popularityOf(ride);
    return [{ ride, travelClass: line.klasa, price: line.cena, emptySpace, popularity }];
  });
}

/** More people want to go to a large city, and by day. */
function popularityOf({ train, to }: Ride): number {
  const place = destinations.indexOf(to.station);
  const ofCity = place < 0 ? 0 : 1 - place / destinations.length;
  return Math.round(1000 * (ofCity / 5 + chance(`${train.number} ${to.station}`))) / 1000;
}

function elementOf({ ride: { train, from, to }, travelClass, price, emptySpace, popularity }: Found) {
  const [start, end] = [from, to].map(({ station }) => stations.entries.find(({ kod }) => kod === station));
  return {
    vehicleNumber: String(train.number),
    trainCategory: train.category,
    trainClass: `CLASS_${travelClass}`,
    price,
    quotaUsed: '',
    emptySpace,
    departureDate: timeText(from.departure),
    departureStationNumber: start?.kodEPA,
    departureStationName: start?.nazwa,
    arrivalDate: timeText(to.arrival),
    arrivalStationNumber: end?.kodEPA,
    arrivalStationName: end?.nazwa,
    popularity,
  };
}

function timeText(milliseconds: number): string {
  return warsawTimeOf(milliseconds).toString({ smallestUnit: 'second', timeZoneName: 'never' });
}
