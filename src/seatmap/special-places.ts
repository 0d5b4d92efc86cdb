import type { TextKey } from '#core/texts/text-keys';
import type { DrawnPlace } from './data/seat-map-source';

/** What is asked before a place is taken, by the code of its type. The first four are kept for those who need them. */
const questions: Readonly<Record<number, TextKey>> = {
  4: 'grmConfirmSeat4',
  6: 'grmConfirmSeat2',
  51: 'grmConfirmSeat4',
  53: 'grmConfirmSeat3',
  3: 'grmConfirmSeat8',
  50: 'grmConfirmSeat8',
  52: 'grmConfirmSeat7',
  24: 'confirmSeat24',
};

const keptForSome = [4, 6, 51, 53];

/** The question about a special place. Where there is none of its own, it names what the service says of the place. */
export function questionAbout({
  placeType,
  description,
}: Pick<DrawnPlace, 'placeType' | 'description'>): TextKey | undefined {
  const isDescribed = description.some(({ text }) => text !== '');
  return questions[placeType] ?? (isDescribed ? 'grmConfirmSeat' : undefined);
}

/** Other questions are asked once while the map is open. */
export function isAskedEachTime({ placeType }: Pick<DrawnPlace, 'placeType'>): boolean {
  return keptForSome.includes(placeType);
}
