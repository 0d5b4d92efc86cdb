import { environment } from '#core/environment';
import type { TextKey } from '#core/texts/text-keys';
import type { Station } from '#records/stations/station';
import { emptyRoute, type TravelRoute } from '#travel/travel';
import { viaProblems } from '#travel/validation/station-rules';

/** The places on the way while the traveller still chooses them. There is always one to begin with. */
export interface TransferDraft {
  readonly places: readonly DraftPlace[];
  /** The time to change trains, which is asked for as long as no place is chosen. */
  readonly changeMinutes: number;
}

export interface DraftPlace {
  readonly id: number;
  readonly station: Station | undefined;
  /** None for who just passes through. */
  readonly stopMinutes: number;
}

const { changeMinutes: usualMinutes, changeTimeMode: usualMode } = emptyRoute;

export function transferDraft({ viaStations, changeMinutes }: TravelRoute): TransferDraft {
  const places = viaStations.map((via, id) => ({ ...via, id }));
  return { places: places.length > 0 ? places : [blankPlace(0)], changeMinutes };
}

function blankPlace(id: number, stopMinutes = 0): DraftPlace {
  return { id, station: undefined, stopMinutes };
}

function nextId({ places }: TransferDraft): number {
  return Math.max(...places.map(({ id }) => id)) + 1;
}

export function isBlank({ places }: TransferDraft): boolean {
  return places.length === 1 && !places[0]?.station;
}

export function canAddPlace(draft: TransferDraft): boolean {
  return !isBlank(draft) && draft.places.length < environment.maxChanges;
}

export function addPlace(draft: TransferDraft): TransferDraft {
  const added = blankPlace(nextId(draft), draft.places.at(-1)?.stopMinutes);
  return { ...draft, places: [...draft.places, added] };
}

export function removePlace(draft: TransferDraft, id: number): TransferDraft {
  const places = draft.places.filter((place) => place.id !== id);
  return { ...draft, places: places.length > 0 ? places : [blankPlace(nextId(draft))] };
}

export function withStation(draft: TransferDraft, id: number, station: Station): TransferDraft {
  return withPlace(draft, id, { station });
}

/** Sets how long the traveller stays at a place or, without any, has to change trains. */
export function withMinutes(draft: TransferDraft, id: number, minutes: number): TransferDraft {
  return isBlank(draft)
    ? { ...draft, changeMinutes: minutes }
    : withPlace(draft, id, { stopMinutes: minutes });
}

function withPlace(draft: TransferDraft, id: number, change: Partial<DraftPlace>): TransferDraft {
  return {
    ...draft,
    places: draft.places.map((place) => (place.id === id ? { ...place, ...change } : place)),
  };
}

/** What is wrong with the chosen places, by their ids. */
export function placeProblems(route: TravelRoute, draft: TransferDraft): ReadonlyMap<number, TextKey> {
  const problems = viaProblems(withTransfers(route, draft));
  const chosen = draft.places.filter(({ station }) => station);
  return new Map(chosen.flatMap(({ id }, place) => (problems[place] ? [[id, problems[place]]] : [])));
}

/** The first place that still needs a station, or another one. */
export function placeToMend(
  draft: TransferDraft,
  problems: ReturnType<typeof placeProblems>,
): DraftPlace | undefined {
  if (isBlank(draft)) return undefined;
  return draft.places.find(({ id, station }) => !station || problems.has(id));
}

/** Goes through the chosen places. Each has its own time, so the one to change trains is the usual one again. */
export function withTransfers(route: TravelRoute, { places, changeMinutes }: TransferDraft): TravelRoute {
  const viaStations = places.flatMap(({ station, stopMinutes }) =>
    station ? [{ station, stopMinutes }] : [],
  );
  return viaStations.length > 0
    ? { ...route, viaStations, changeMinutes: usualMinutes, changeTimeMode: usualMode }
    : { ...route, viaStations, changeMinutes };
}
