import { useSyncExternalStore } from 'react';
import { lastSaleDay } from '../../core/operator/sale-period';
import {
  formatHourMinute,
  fromMillisecondsSinceEpoch,
  isBefore,
  timeOnDay,
  type VxcDateTime,
} from '../../core/time/warsaw-time';

const minute = 60_000;

/** The present minute. While the screen is in view, it is drawn anew as time goes on. */
export function useCurrentMinute(): VxcDateTime {
  const minutes = useSyncExternalStore(everyMinute, () => Math.floor(Date.now() / minute));
  return fromMillisecondsSinceEpoch(minutes * minute);
}

function everyMinute(look: () => void): () => void {
  const timer = setInterval(look, minute);
  return () => clearInterval(timer);
}

/** A departure that has passed while the traveller was choosing becomes the next minute. */
export function futureDeparture(departure: VxcDateTime, currentMinute: VxcDateTime): VxcDateTime {
  return isBefore(currentMinute, departure) ? departure : currentMinute.add({ minutes: 1 });
}

/** A way back that would lie after the last day for which tickets are sold is moved to that day. */
export function soldDeparture(departure: VxcDateTime, currentMinute: VxcDateTime): VxcDateTime {
  const lastDay = lastSaleDay(currentMinute);
  const isSold = Temporal.PlainDate.compare(departure.toPlainDate(), lastDay) <= 0;
  return isSold ? departure : timeOnDay(lastDay, formatHourMinute(departure));
}
