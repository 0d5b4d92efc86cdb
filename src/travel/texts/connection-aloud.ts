import { t, translatePlural } from '#core/texts/translations';
import { formatDuration } from '#core/time/duration';
import { formatHourMinute } from '#core/time/warsaw-time';
import { type Connection, daysUnderway, innerLegs } from '#records/connections/connection';

/** How many changes a connection has, in words. */
export function changesText(connection: Connection): string {
  const changes = innerLegs(connection).length;
  return changes === 0 ? t('directConnection') : translatePlural('connectionChanges.changes', changes);
}

/** A connection in one breath, for those who don't see its card. */
export function connectionAloud(connection: Connection): string {
  const { departure, arrival, durationMinutes, legs } = connection;
  const days = daysUnderway(connection);
  const arrivalTime = formatHourMinute(arrival);
  return t('sConnectionSearchResult', {
    startHour: formatHourMinute(departure),
    endHour: days > 0 ? `${arrivalTime} ${translatePlural('sDaysLater.days', days)}` : arrivalTime,
    duration: `${formatDuration(durationMinutes, { isSpoken: true })}, ${changesText(connection)}`,
    trainNo: `${legs[0]?.category} ${legs[0]?.trainNumber}`,
  });
}
