import { freePlaces, placeKey, type TakenPlaces } from '../../availability/free-places.ts';
import { type Language, languageCodes } from '../../language.ts';
import { placeLocations } from '../../reference/place-locations.ts';
import { placeTypes } from '../../reference/place-types.ts';
import { locationOf } from '../../rolling-stock/place-location.ts';
import { type TrainPlace, trainSetOf } from '../../rolling-stock/train-sets.ts';
import { equipmentOf } from '../../timetable/equipment.ts';
import type { Ride } from '../../timetable/trains.ts';
import { currentTime } from '../../warsaw-time.ts';
import type { TicketPlace } from '../ticket.ts';
import { choosePlaces, missingPlaces, type PlaceWish } from './choose-places.ts';
import type { PlaceQuestion, SectionQuestion } from './registration-questions.ts';

const [beside, named, ofSomebodyElse] = [1, 2, 3];
const seat = 1;
const [anyType, wheelchair, bicycle, companion] = [0, 6, 24, 53];

interface PartyQuestion extends Pick<SectionQuestion, 'klasa' | 'miejsca'> {
  /** How many come along. */
  bicycles: number;
  /** The keys of the places that the party gives back for these. */
  givenBack: readonly string[];
}

/** Finds places on a train as near to the wishes as it can, or tells what the party can't travel without. */
export function seatTravellers(
  { train }: Ride,
  { klasa: travelClass, miejsca, bicycles, givenBack }: PartyQuestion,
  kind: number,
  taken: TakenPlaces,
  language: Language,
) {
  const all = trainSetOf(train)?.places ?? [];
  const wished = miejsca.filter(({ wyborMiejscaRodzaj }) => wyborMiejscaRodzaj !== ofSomebodyElse);
  // The berths of a journey are sold with seats on its other trains.
  const kindHere = equipmentOf(train).placeKinds.includes(kind) ? kind : seat;
  const free = freePlaces(train, currentTime(), taken, givenBack).filter((place) => {
    return place.kind === kindHere && place.travelClass === travelClass;
  });
  const wishes = wishesOfParty(
    wished.map((question) => wishOf(question, all)),
    bicycles,
    free,
  );
  const refusal = missingPlaces(free, wishes);
  if (refusal) return refusal;
  const places = choosePlaces(free, wishes);
  // Whoever finds no seat can stand. Nobody pays for a bed that they don't get.
  if (kindHere !== seat && places.length < wishes.length) return 'tooFewBerths';
  return {
    keys: places.map((place) => placeKey(train, place)),
    places: places.map((place, index) => placeAnswer(place, wished[index]?.plecKod ?? 0, language)),
  };
}

/**
 * Who travels with a bicycle or a wheelchair wishes for its place in the name of the whole party, as does who goes along with somebody
 * else's wheelchair. There are as many as are needed, and a companion beside the wheelchair; the others sit close by.
 */
function wishesOfParty(
  wishes: readonly PlaceWish[],
  bicycles: number,
  free: readonly TrainPlace[],
): readonly PlaceWish[] {
  const hasCompanionSeat = free.some(({ type }) => type === companion);
  const needed: Readonly<Record<number, number[]>> = {
    [bicycle]: Array<number>(Math.max(1, bicycles)).fill(bicycle),
    [wheelchair]: [wheelchair, ...(hasCompanionSeat ? [companion] : [])],
    [companion]: [companion],
  };
  return wishes.map((wish) => {
    const left = wish.place ? undefined : needed[wish.type];
    return left ? { ...wish, type: left.shift() ?? anyType } : wish;
  });
}

/** What is slept or sat on: a wish tells it by its type, or by the very place. */
export function placeKindOf(rides: readonly Ride[], sections: readonly SectionQuestion[]): number {
  const kinds = rides.flatMap(({ train }, index) => {
    const places = trainSetOf(train)?.places ?? [];
    return (sections[index]?.miejsca ?? []).map((question) => {
      const type = placeTypes.entries.find(({ kod }) => kod === question.miejsceTypKod);
      return type?.rodzajeMiejsc[0] ?? wishOf(question, places).place?.kind ?? seat;
    });
  });
  return Math.max(seat, ...kinds);
}

function wishOf(question: PlaceQuestion, places: readonly TrainPlace[]): PlaceWish {
  const told = places.find(({ carriage, number }) => {
    return carriage === question.wagonNr && number === question.miejsceNr;
  });
  return {
    type: question.miejsceTypKod,
    location: question.usytowanieKod,
    place: question.wyborMiejscaRodzaj === named ? told : undefined,
    neighbour: question.wyborMiejscaRodzaj === beside ? told : undefined,
  };
}

function placeAnswer(place: TrainPlace, compartment: number, language: Language): TicketPlace {
  const location = locationOf(place);
  const type = placeTypes.entries.find(({ kod }) => kod === place.type);
  const placeLocation = placeLocations.entries.find(({ kod, rodzajMiejscaKod }) => {
    return kod === location && rodzajMiejscaKod === place.kind;
  });
  return {
    wagonNr: place.carriage,
    miejsceNr: place.number,
    usytuowanieKod: location,
    usytuowanieNazwa: nameIn(placeLocation, language),
    plecKod: compartment,
    miejsceTypKod: place.type,
    miejsceTypNazwa: nameIn(type, language),
  };
}

function nameIn(entry: { opisy: readonly Record<string, string>[] } | undefined, language: Language): string {
  return entry?.opisy.find(({ jezyk }) => jezyk === languageCodes[language])?.nazwa ?? '';
}
