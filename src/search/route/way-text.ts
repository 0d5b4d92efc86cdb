/*
 * Puts a route into one line of text, with general words for an end that isn't chosen, and without
 * the last part when no station lies between.
 */
import { fromTo } from '#core/texts/from-to';
import { t } from '#core/texts/translations';
import type { TravelRoute } from '#travel/travel';

/** From where to where, and by way of what. */
export function wayText({ fromStation, toStation, viaStations }: TravelRoute): string {
  const ends = fromTo(fromStation?.name ?? t('travelFrom'), toStation?.name ?? t('travelTo'));
  const stops = viaStations.map(({ station }) => station.name).join(', ');
  return stops ? `${ends} ${t('by')} ${stops}` : ends;
}
