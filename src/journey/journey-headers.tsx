/*
 * Turns a journey into a short list of labelled values. The rows are worked out first and then
 * drawn alike, with the label as the key, so no two rows may share a label.
 */
import { currentLanguage, t } from '#core/texts/translations';
import { textFor } from '#records/services/localized-names';
import type { Station } from '#records/stations/station';
import type { Journey } from '#travel/journey';
import styles from './journey-headers.module.css';

/** Where a journey leads, in short. A season ticket for any route has its offer's name instead. */
export function JourneyHeaders({ journey }: { journey: Journey }) {
  return (
    <dl className={styles.headers}>
      {headersOf(journey).map(([label, value]) => (
        <div key={label}>
          <dt>{label}</dt>
          <dd>{value}</dd>
        </div>
      ))}
    </dl>
  );
}

function headersOf(journey: Journey): readonly (readonly [label: string, value: string])[] {
  const { outbound } = journey;
  // Comes before the stations are read and before the kind of journey matters, so such a ticket
  // gets this single row.
  if (outbound.kind === 'season' && outbound.offer?.relation === 'anyRoute') {
    return [[t('offer'), textFor(outbound.offer.name, currentLanguage())]];
  }
  const { fromStation, toStation } = outbound.route;
  const there = [
    [t('travelFrom'), nameOf(fromStation)],
    [t('travelTo'), nameOf(toStation)],
  ] as const;
  if (journey.kind === 'oneWay') return there;
  // Only the end of the way back is named, as it need not be the station where the journey began.
  return [...there, [t('travelBack'), nameOf(journey.returnTravel.route.toStation)]];
}

function nameOf(station: Station | undefined): string {
  return station?.name ?? t('anyStation');
}
