import { translatePlural } from '#core/texts/translations';

const hour = 60;
const day = 24 * hour;

/** How long something takes: "2 h 35 min" for the eye, "2 hours 35 minutes" for the ear. A single day is 24 hours. */
export function formatDuration(minutes: number, { isSpoken = false } = {}): string {
  if (minutes < 0) return `-${formatDuration(-minutes, { isSpoken })}`;
  const form = isSpoken ? 'nn' : 'n';
  const isSingleDay = minutes >= day && minutes < day + hour;
  const days = isSingleDay ? 0 : Math.floor(minutes / day);
  const hours = Math.floor((minutes - days * day) / hour);
  const parts = [
    days > 0 && translatePlural(`durationDays.${form}`, days),
    hours > 0 && translatePlural(`durationHours.${form}`, hours),
    translatePlural(`durationMinutes.${form}`, minutes % hour),
  ];
  return parts.filter(Boolean).join(' ');
}
