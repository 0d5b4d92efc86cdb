/*
 * Asks one of the two seat map services for a leg's train and for the drawing of one carriage.
 * Both functions first let journeyOf turn the leg into path parts, then give askSeatMaps a path
 * and a reader for the answer. The plan that the train answer names for a carriage travels on in
 * its MappedCarriage and comes back as a part of the drawing's path, so a carriage can only be
 * asked for once the train is known.
 */
import * as v from 'valibot';
import { ApiError } from '#core/gateway/api-error';
import { readAnswer } from '#core/gateway/http-client';
import type { ConnectionLeg } from '#records/connections/connection';
import { wholeNumber } from '#records/services/read-values';
import { wholeNumbers } from '#records/services/reference-values';
import { epaCodeOf } from '#store/station-directory';
import { askSeatMaps, minuteInPath, pathOf } from './ask-seat-maps';
import { composition, mappedCarriages } from './composition';
import { readDrawing } from './drawing';
import type { DrawnCarriage, MappedCarriage, MappedTrain } from './seat-map-source';

/**
 * The keys are unknown so that the raw kierunekJazdy can be looked up without checking its type
 * first. Only the numbers 1 and -1 match; a missing value or the text "1" gives undefined, and
 * then no direction is shown.
 */
const directions: ReadonlyMap<unknown, MappedTrain['direction']> = new Map([
  [1, 'left'],
  [-1, 'right'],
]);

/** Plans that begin with these numbers have a driver's cab. */
const cabs: Readonly<Record<number, MappedCarriage['cab']>> = { 1280: 'left', 1290: 'right' };

/**
 * The check runs before the transform and refuses answers whose classes name more carriages than
 * have a plan or services. The set counts a carriage of two classes once. With classes that name
 * 1, 2 and 3 but plans for only two of them, 3 <= 2 fails. A missing wagonySchemat becomes empty,
 * so it passes only where no class names a carriage.
 */
const mappedTrain = v.pipe(
  v.object({
    ...composition.entries,
    kierunekJazdy: v.optional(v.unknown()),
    zmieniaKierunek: v.nullish(v.boolean(), false),
    /** Carriages that are out of use. */
    wagonyNiedostepne: wholeNumbers,
    /** The plans of the carriages by their numbers, such as "1280,4". */
    wagonySchemat: v.nullish(v.record(v.string(), v.string()), {}),
    /** The carriage in which a class begins. */
    klasaDomyslnyWagon: v.nullish(v.record(v.string(), wholeNumber), {}),
  }),
  v.check(
    ({ klasa0, klasa1, klasa2, wagony, wagonySchemat, wagonyUdogodnienia }) =>
      new Set([...klasa0, ...klasa1, ...klasa2]).size <=
      Math.min(wagony.length, Object.keys(wagonySchemat).length, Object.keys(wagonyUdogodnienia).length),
    'The classes name more carriages than there are',
  ),
  v.transform(
    (answer): MappedTrain => ({
      vehicle: answer.pojazdTyp,
      carriages: mappedCarriages(answer, (number) => {
        // A carriage without a plan gets an empty scheme, which closes it below. From "1280,4"
        // parseInt reads up to the comma, so 1280 finds the cab on the left; an empty scheme gives
        // NaN and no cab.
        const scheme = answer.wagonySchemat[number] ?? '';
        // One carriage can begin several classes: if classes 1 and 2 both name carriage 3, its
        // startsClasses are [1, 2].
        return {
          isOpen: scheme !== '' && !answer.wagonyNiedostepne.includes(number),
          startsClasses: [0, 1, 2].filter((travelClass) => answer.klasaDomyslnyWagon[travelClass] === number),
          cab: cabs[Number.parseInt(scheme, 10)],
          scheme,
        };
      }),
      direction: directions.get(answer.kierunekJazdy),
      changesDirection: answer.zmieniaKierunek,
      // This one drives by itself.
      hasLocomotive: answer.pojazdTyp !== 'VT250',
    }),
  ),
);

/** What the service knows the traveller's train and stations by. */
async function journeyOf(leg: ConnectionLeg) {
  // Both stations are looked up at the same time. If either lookup fails, the whole journey does,
  // and no request is sent.
  const [from, to] = await Promise.all([epaCodeOf(leg.fromStation), epaCodeOf(leg.toStation)]);
  return {
    category: leg.category.toUpperCase(),
    trainNumber: leg.trainNumber,
    departure: minuteInPath(leg.departure),
    arrival: minuteInPath(leg.arrival),
    from,
    to,
  };
}

async function train(leg: ConnectionLeg, signal: AbortSignal): Promise<MappedTrain> {
  const { category, trainNumber, departure, arrival, from, to } = await journeyOf(leg);
  // The arrival stands between the two stations here, while the path of a drawing has both times
  // before both stations.
  return askSeatMaps({
    failure: 'Failed to get Grm2Train',
    path: pathOf`/sklad/dazir/${category}/${trainNumber}/${departure}/${from}/${arrival}/${to}`,
    read: (text) => readAnswer(text, mappedTrain),
    signal,
  });
}

async function carriage(
  leg: ConnectionLeg,
  { number, scheme = '' }: MappedCarriage,
  signal: AbortSignal,
): Promise<DrawnCarriage> {
  const { category, trainNumber, departure, arrival, from, to } = await journeyOf(leg);
  return askSeatMaps({
    failure: 'Failed to get Grm2CarriageSvg',
    path: pathOf`/wagon/svg/dazir/${category}/${trainNumber}/${number}/${scheme}/${departure}/${arrival}/${from}/${to}`,
    // A drawing is no JSON, so it is checked here instead of by a schema. An error can be XML as
    // well, so the beginning alone proves nothing: the text must also be without an error element.
    read: (text) => {
      const isDrawing = text.startsWith('<?xml') && !text.includes('<error');
      if (!isDrawing) throw new ApiError('malformed', 'drawing', { status: 200, body: text });
      return readDrawing(text);
    },
    signal,
  });
}

/**
 * Has to keep the same two functions with the same parameters as firstService, since seatMapSource
 * picks one of them by kind and calls both alike.
 */
export const secondService = { train, carriage };
