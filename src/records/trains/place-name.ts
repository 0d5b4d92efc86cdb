import { currentLanguage } from '#core/texts/translations';
import { textFor } from '#records/services/localized-names';
import type { PlacesType } from './place';

export function placeName({ name }: PlacesType): string {
  return textFor(name, currentLanguage());
}
