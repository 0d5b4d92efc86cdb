import { now, type VxcDateTime } from './warsaw-time';

export function isSameDay(one: VxcDateTime, other: VxcDateTime): boolean {
  return one.toPlainDate().equals(other.toPlainDate());
}

export function isToday(time: VxcDateTime): boolean {
  return isSameDay(time, now());
}

export function isTomorrow(time: VxcDateTime): boolean {
  return isSameDay(time, now().add({ days: 1 }));
}
