import { Hono } from 'hono';
import * as v from 'valibot';
import { localTime } from '../local-time.ts';
import { saleMessage } from '../sale-message.ts';
import { dateTimeText } from '../warsaw-time.ts';
import { askedStation } from './asked-station.ts';
import { connectionAnswer } from './connection-answer.ts';
import { findConnections } from './connection-search.ts';
import { equipmentOf } from './equipment.ts';
import { timetableCode } from './path-values.ts';
import { routeAnswer, seasonRoutes } from './season-routes.ts';
import { announcementsFor } from './station-announcements.ts';
import { trainRoute } from './train-route.ts';
import { findRide, type Train, warsawTimeOf } from './trains.ts';

const station = v.pipe(v.number(), v.transform(askedStation));
const wholeNumber = v.pipe(v.number(), v.integer(), v.minValue(0));
const flag = v.pipe(
  v.union([v.boolean(), v.picklist([0, 1])]),
  v.transform((value) => Boolean(value)),
);

const warsawTime = v.pipe(
  localTime,
  v.transform((time) => time.toZonedDateTime('Europe/Warsaw')),
);

const connectionsRequest = v.object({
  urzadzenieNr: v.number(),
  metoda: v.literal('wyszukajPolaczenia'),
  dataWyjazdu: warsawTime,
  stacjaWyjazdu: station,
  stacjaPrzyjazdu: station,
  liczbaPolaczen: wholeNumber,
  polaczeniaBezposrednie: flag,
  czasNaPrzesiadkeMin: wholeNumber,
  czasNaPrzesiadkeMax: wholeNumber,
  liczbaPrzesiadekMax: v.pipe(wholeNumber, v.maxValue(5)),
  braille: flag,
  stacjePrzez: v.optional(v.array(v.object({ stacjaPrzez: station, czasNaPrzesiadke: wholeNumber })), []),
  rodzajeMiejsc: v.optional(v.array(v.string()), []),
  typyMiejsc: v.optional(v.array(v.string()), []),
  kategoriePociagow: v.optional(v.array(v.string()), []),
});

type ConnectionsRequest = v.InferOutput<typeof connectionsRequest>;

const announcementsRequest = v.object({
  urzadzenieNr: v.number(),
  metoda: v.literal('pobierzKomunikatyStacyjne'),
  wyjazdData: v.string(),
  stacjaOdKod: station,
  stacjaDoKod: station,
});

const stationNumbersRequest = v.object({
  urzadzenieNr: v.number(),
  metoda: v.literal('pobierzNryWewnetrzneStacjiOdDoPociagu'),
  wyjazdData: localTime,
  pociagNr: wholeNumber,
  stacjaOdKod: v.number(),
  stacjaDoKod: v.number(),
});

const evaCode = v.pipe(
  v.number(),
  v.transform((code) => timetableCode('kodEVA', code)),
);

const routeRequest = v.object({
  urzadzenieNr: v.number(),
  metoda: v.literal('pobierzTrasePrzejazdu'),
  dataWyjazdu: v.pipe(
    v.string(),
    v.transform((minute) => `${minute}:00`),
    localTime,
  ),
  stacjaWyjazdu: evaCode,
  stacjaPrzyjazdu: evaCode,
  numerPociagu: wholeNumber,
});

const seasonRoutesRequest = v.object({
  urzadzenieNr: v.number(),
  metoda: v.literal('pobierzTrasePrzejazduDlaBiletuOkresowego'),
  dataWyjazdu: localTime,
  stacjaWyjazdu: evaCode,
  stacjaPrzyjazdu: evaCode,
  kodOferty: wholeNumber,
});

const request = v.pipe(
  v.string(),
  v.parseJson(),
  v.variant('metoda', [
    connectionsRequest,
    announcementsRequest,
    stationNumbersRequest,
    routeRequest,
    seasonRoutesRequest,
  ]),
);

/** Nobody changes trains in less. */
const shortestChange = 5;

export function timetableService() {
  return new Hono().post('/', async (c) => {
    const read = v.safeParse(request, await c.req.text());
    if (!read.success) return c.json({ message: v.summarize(read.issues) }, 400);
    const question = read.output;
    switch (question.metoda) {
      case 'wyszukajPolaczenia':
        return c.json({ bledy: [], polaczenia: connectionsFor(question) });
      case 'pobierzKomunikatyStacyjne': {
        const stations = [...question.stacjaOdKod.stations, ...question.stacjaDoKod.stations];
        return c.json({ bledy: [], komunikatyStacyjne: announcementsFor(stations) });
      }
      case 'pobierzNryWewnetrzneStacjiOdDoPociagu':
        return c.json(stationNumbersFor(question));
      case 'pobierzTrasePrzejazdu':
        return c.json(routeFor(question));
      case 'pobierzTrasePrzejazduDlaBiletuOkresowego': {
        const { stacjaWyjazdu: from, stacjaPrzyjazdu: to, kodOferty: offer } = question;
        const routes = seasonRoutes(from, to, offer);
        return c.json({ bledy: [], trasaPrzejezduBiletuOkresowego: routes.map(routeAnswer) });
      }
    }
  });
}

function connectionsFor(question: ConnectionsRequest) {
  const { stacjaWyjazdu: from, stacjaPrzyjazdu: to, liczbaPolaczen: limit } = question;
  const connections = findConnections({
    from: from.stations,
    to: to.stations,
    earliest: question.dataWyjazdu,
    maxChanges: question.polaczeniaBezposrednie ? 0 : question.liczbaPrzesiadekMax,
    minChangeTime: Math.max(shortestChange, question.czasNaPrzesiadkeMin),
    maxChangeTime: question.czasNaPrzesiadkeMax,
    via: question.stacjePrzez.map(({ stacjaPrzez, czasNaPrzesiadke }) => ({
      stations: stacjaPrzez.stations,
      stay: czasNaPrzesiadke,
    })),
    suits: (train) => hasAllAskedFor(train, question),
  });
  return connections.slice(0, limit || undefined).map((rides) => connectionAnswer(rides, from, to));
}

function hasAllAskedFor(train: Train, question: ConnectionsRequest): boolean {
  const { kategoriePociagow: categories, rodzajeMiejsc: kinds, typyMiejsc: types, braille } = question;
  const { placeKinds, placeTypes, hasBraille } = equipmentOf(train);
  return (
    (categories.length === 0 || categories.includes(train.category)) &&
    kinds.every((kind) => placeKinds.includes(Number(kind))) &&
    types.every((type) => placeTypes.includes(Number(type))) &&
    (hasBraille || !braille)
  );
}

/** The seat maps know a stop by its place on the way of the train, from 1 on. */
function stationNumbersFor(question: v.InferOutput<typeof stationNumbersRequest>) {
  const { pociagNr, wyjazdData, stacjaOdKod, stacjaDoKod } = question;
  const ride = findRide(pociagNr, wyjazdData, [stacjaOdKod, stacjaDoKod]);
  if (!ride) return noSuchTrain(pociagNr);
  const { calls } = ride.train;
  return {
    bledy: [],
    nrOd: calls.indexOf(ride.from) + 1,
    nrDo: calls.indexOf(ride.to) + 1,
    wyjazdZeStacjiPoczatkowejData: dateTimeText(warsawTimeOf(calls[0]?.departure ?? 0).toPlainDateTime()),
  };
}

function routeFor(question: v.InferOutput<typeof routeRequest>) {
  const { numerPociagu, dataWyjazdu, stacjaWyjazdu, stacjaPrzyjazdu } = question;
  const ride = findRide(numerPociagu, dataWyjazdu, [stacjaWyjazdu, stacjaPrzyjazdu]);
  if (!ride) return noSuchTrain(numerPociagu);
  return { bledy: [], trasePrzejezdu: { trasaPrzejazdu: trainRoute(ride.train, Date.now()) } };
}

function noSuchTrain(number: number) {
  return { bledy: [saleMessage(2, `Nie ma takiego pociągu: ${number}`)] };
}
