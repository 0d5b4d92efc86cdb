import { t } from '#core/texts/translations';
import { formatDayInSentence } from '#core/time/date-texts';
import { formatHourMinute, type VxcDateTime } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import type { Connection } from '#records/connections/connection';
import styles from './day-panel.module.css';

interface Props {
  /** All that there are on the day, in the order in which they leave. */
  results: readonly Connection[];
  other: 'previousDay' | 'nextDay';
  day: VxcDateTime;
  /** Whether the button takes the place of one that had the focus. */
  autoFocus: boolean;
  onPress: () => void;
}

/** Says that a day has no more connections, and leads on to the next one or back to the one before. */
export function DayPanel({ results, other, day, autoFocus, onPress }: Props) {
  const isNext = other === 'nextDay';
  const end = results.at(isNext ? -1 : 0)?.departure;
  return (
    <div className={styles.end}>
      {end && (
        <p>
          {t(isNext ? 'noLaterConnections' : 'noPreviousConnections', {
            date: formatDayInSentence(end),
            time: formatHourMinute(end),
          })}
        </p>
      )}
      <Button
        variant="quiet"
        hint={t(isNext ? 'sHintToShowNextDayConnections' : 'sHintToShowPreviousDayConnections')}
        autoFocus={autoFocus}
        onPress={onPress}
      >
        {t(isNext ? 'showConnectionsForNextDay' : 'showConnectionsForPreviousDay', {
          [other]: formatDayInSentence(day),
        })}
      </Button>
    </div>
  );
}
