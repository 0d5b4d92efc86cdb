import type { TextKey } from '#core/texts/text-keys';
import { placeTypeCodes } from '#records/trains/place';
import type { DrawnPlace } from '#seatmap/data/seat-map-source';

/** What is asked before a place is taken that is kept for some, by the code of its type. */
const keptForSome: Readonly<Record<number, TextKey>> = {
  [placeTypeCodes.familyCompartment]: 'grmConfirmSeat4',
  [placeTypeCodes.wheelchair]: 'grmConfirmSeat2',
  [placeTypeCodes.familyZone]: 'grmConfirmSeat4',
  [placeTypeCodes.companion]: 'grmConfirmSeat3',
};

const forEverybody: Readonly<Record<number, TextKey>> = {
  [placeTypeCodes.tableInCompartment]: 'grmConfirmSeat8',
  [placeTypeCodes.bicycle]: 'confirmSeat24',
  [placeTypeCodes.table]: 'grmConfirmSeat8',
  [placeTypeCodes.quietZone]: 'grmConfirmSeat7',
};

type Place = Pick<DrawnPlace, 'placeType' | 'description'>;

/** The question about a special place. Where there is none of its own, it names what the service says of the place. */
export function questionAbout({ placeType, description }: Place): TextKey | undefined {
  const isDescribed = description.some(({ text }) => text !== '');
  return keptForSome[placeType] ?? forEverybody[placeType] ?? (isDescribed ? 'grmConfirmSeat' : undefined);
}

/** Other questions are asked once while the map is open. */
export function isAskedEachTime({ placeType }: Place): boolean {
  return placeType in keptForSome;
}
