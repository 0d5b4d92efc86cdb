import { knownText } from '#core/texts/translations';
import type { SeatsWanted } from '#seatmap/choice/seat-choice';
import { seatClass } from '#seatmap/data/seat-class';
import type { DrawnCarriage, DrawnPlace, MappedCarriage, MappedTrain } from '#seatmap/data/seat-map-source';
import type { SeatPreference } from '#travel/travel';
import { carriageServices } from './carriage-services';

/** Whether travellers of a class may have a seat, as far as one knows. */
export function isSeatInClass(
  train: MappedTrain,
  carriage: number,
  seat: number,
  travelClass: number,
): boolean {
  return [travelClass, undefined].includes(seatClass(train, carriage, seat));
}

/** The places that travellers of a class can have. */
export function freePlaces(
  train: MappedTrain,
  carriage: number,
  { places }: DrawnCarriage,
  travelClass: number,
): readonly DrawnPlace[] {
  return places.filter(({ isFree, number }) => isFree && isSeatInClass(train, carriage, number, travelClass));
}

/** Tells travellers which seats are theirs, in a carriage with both classes. */
export function classRemark(
  { vehicle }: MappedTrain,
  carriage: number,
  travelClass: number,
): string | undefined {
  // "11–55" stays in one line.
  return knownText(`grm${vehicle}class${travelClass}car${carriage}`)?.replaceAll('–', '–\u2060');
}

/** The carriages that travellers of a class can look into. */
export function openCarriages({ carriages }: MappedTrain, travelClass: number): readonly MappedCarriage[] {
  return carriages.filter(({ isOpen, classes }) => isOpen && classes.includes(travelClass));
}

/** The number of the carriage with which the map begins: that of the seats chosen or held by now, or else the first that suits. */
export function firstInView(
  train: MappedTrain,
  { travelClass, bicyclesNeeded, held }: Pick<SeatsWanted, 'travelClass' | 'bicyclesNeeded' | 'held'>,
  seats: readonly SeatPreference[],
): number | undefined {
  const open = openCarriages(train, travelClass);
  const own = seats[0]?.carriage ?? held[0]?.carriageNo;
  const first =
    open.find(({ number }) => number === own) ??
    open.find(({ services }) => bicyclesNeeded > 0 && services.includes(carriageServices.bicycles)) ??
    open.find(({ startsClasses }) => startsClasses.includes(travelClass)) ??
    open[0];
  return first?.number;
}
