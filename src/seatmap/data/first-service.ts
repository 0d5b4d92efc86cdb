/*
 * Fetches a train and the drawings of its carriages from the first of the seat map services. Both
 * paths need the train's own station numbers and its starting minute, so stationsOf has to answer
 * before either can be asked for. A train joins its composition with a direction that may be
 * missing; a carriage joins a drawing with a layout. Stations and layouts are kept in the query
 * client, whereas the composition, the direction and the drawing are requested whenever these
 * functions run.
 */
import * as v from 'valibot';
import { readAnswer } from '#core/gateway/http-client';
import { postSale } from '#core/gateway/sale-api';
import { queryClient } from '#core/queries';
import { logException } from '#core/reports/log';
import { formatApiDate } from '#core/time/warsaw-time';
import type { ConnectionLeg } from '#records/connections/connection';
import { wholeNumber } from '#records/services/read-values';
import { requiredDate, text } from '#records/services/reference-values';
import { askSeatMaps, dayInPath, lasting, minuteInPath, pathOf } from './ask-seat-maps';
import { composition, mappedCarriages } from './composition';
import { readDrawing } from './drawing';
import { carriageLayout } from './layout';
import type { DrawnCarriage, MappedCarriage, MappedTrain } from './seat-map-source';

/**
 * From 1 to 999,999,999; a number outside that range makes the whole answer unreadable.
 */
const stationNumber = v.pipe(
  wholeNumber,
  v.check((number) => number > 0 && number < 1_000_000_000),
);

/** A train's own numbers for the traveller's stations, and when it leaves its first one. */
const trainStations = v.pipe(
  v.object({ nrOd: stationNumber, nrDo: stationNumber, wyjazdZeStacjiPoczatkowejData: requiredDate }),
  v.transform((answer) => ({
    from: answer.nrOd,
    to: answer.nrDo,
    start: minuteInPath(answer.wyjazdZeStacjiPoczatkowejData),
  })),
);

type Direction = Pick<MappedTrain, 'direction' | 'changesDirection'>;

const trainDirection = v.pipe(
  v.object({ kierunek: text }),
  v.transform(({ kierunek }): Direction => {
    const written = kierunek.toLowerCase().replaceAll('_', '');
    // "LEFT_AND_CHANGE" arrives here as "leftandchange" and gives "left" with a change. The
    // pattern covers the whole word, so "leftwards" matches nothing and leaves the direction
    // undefined and the change false.
    const [, direction, change] = /^(left|right)(andchange)?$/.exec(written) ?? [];
    return { direction: direction as Direction['direction'], changesDirection: change !== undefined };
  }),
);

/** What paths begin with: one train has some of its own. */
function pathTo(words: string, { trainNumber }: ConnectionLeg): string {
  // For train 8100 "/sklad" becomes "/sklad/dazir". The words go into the path unencoded, so they
  // have to be fixed text; values belong in pathOf.
  return trainNumber === 8100 ? `${words}/dazir` : words;
}

function stationsOf({ trainNumber, departure, fromStation, toStation }: ConnectionLeg) {
  // The train and its carriages share this answer through the key. Whatever changes the request
  // has to be part of the key, or one leg would get the stations of another.
  return queryClient.fetchQuery({
    queryKey: ['seatMapStations', trainNumber, departure, fromStation, toStation],
    queryFn: ({ signal }) =>
      postSale(
        {
          metoda: 'pobierzNryWewnetrzneStacjiOdDoPociagu',
          wyjazdData: formatApiDate(departure),
          pociagNr: trainNumber,
          stacjaOdKod: fromStation.value,
          stacjaDoKod: toStation.value,
        },
        trainStations,
        { signal },
      ),
    ...lasting,
  });
}

/**
 * Answers even when the request fails or times out: the error is logged and the direction stays
 * undefined, so the map can do without it.
 */
async function directionOf(leg: ConnectionLeg, signal: AbortSignal): Promise<Direction> {
  const { trainNumber, departure, fromStation, toStation } = leg;
  try {
    return await askSeatMaps({
      failure: "Can't get train direction.",
      path:
        pathTo('/kierunek', leg) +
        pathOf`/${trainNumber}/${dayInPath(departure)}/${fromStation.value}/${toStation.value}`,
      read: (answer) => readAnswer(answer, trainDirection),
      // The map doesn't wait for it any longer.
      timeout: 3_000,
      signal,
    });
  } catch (error) {
    logException(error);
    return { direction: undefined, changesDirection: false };
  }
}

async function train(leg: ConnectionLeg, signal: AbortSignal): Promise<MappedTrain> {
  const { category, trainNumber } = leg;
  // Started before the stations are awaited, so that the two requests run side by side. It may be
  // left waiting without harm if the stations fail, because directionOf catches its own errors.
  const direction = directionOf(leg, signal);
  const { start, from, to } = await stationsOf(leg);
  const answer = await askSeatMaps({
    failure: 'Failed to get GrmTrain',
    path: pathTo('/sklad', leg) + pathOf`/${category}/${trainNumber}/${start}/${from}/${to}`,
    read: (text) => readAnswer(text, composition),
    signal,
  });
  // The composition has at least one carriage. With 1 to 8 in running order, 1 gets the left cab
  // and 8 the right one; a lone carriage counts as the first and gets the left.
  const first = answer.wagony[0];
  const last = answer.wagony.at(-1);
  return {
    vehicle: answer.pojazdTyp,
    carriages: mappedCarriages(answer, (number) => ({
      isOpen: true,
      startsClasses: [],
      cab: number === first ? 'left' : number === last ? 'right' : undefined,
    })),
    ...(await direction),
    hasLocomotive: false,
  };
}

async function carriage(
  leg: ConnectionLeg,
  { number }: MappedCarriage,
  signal: AbortSignal,
): Promise<DrawnCarriage> {
  const { category, trainNumber, departure } = leg;
  const { start, from, to } = await stationsOf(leg);
  // The drawing and the layout are fetched together, and the failure of either fails the carriage.
  const [drawing, layout] = await Promise.all([
    askSeatMaps({
      failure: 'Failed to get GrmCarriageSvg',
      // The last part says in which of several ways the places are drawn.
      path:
        pathTo('/wagon/svg', leg) +
        pathOf`/${category}/${trainNumber}/${number}/${start}/${dayInPath(departure)}/${from}/${to}/4`,
      read: (text) => text,
      signal,
    }),
    queryClient.fetchQuery({
      queryKey: ['seatMapLayout', category, trainNumber, start, number],
      // Uses the signal of the layout's own query, as that answer is cached apart from the drawing
      // and serves later calls too.
      queryFn: (context) =>
        askSeatMaps({
          failure: 'Failed to get GrmCarriageJson',
          path: pathTo('/wagon/json', leg) + pathOf`/${category}/${trainNumber}/${number}/${start}`,
          read: (text) => readAnswer(text, carriageLayout),
          signal: context.signal,
        }),
      ...lasting,
    }),
  ]);
  // Where the layout has a position or a size, it takes the place of what the drawing says.
  const drawn = readDrawing(drawing, layout);
  // Tables in compartments have no type of their own here.
  const places = drawn.places.map((place) => (place.special === 6 ? { ...place, placeType: 0 } : place));
  return { ...drawn, places };
}

export const firstService = { train, carriage };
