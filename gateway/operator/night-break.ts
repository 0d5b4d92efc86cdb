import { Temporal } from 'temporal-polyfill';

interface NightBreak {
  from: Temporal.PlainDateTime;
  to: Temporal.PlainDateTime;
}

/** The sale rests every night from 23:45. After midnight, last night's break counts until it ends. */
export function tradeBreak(now: Temporal.PlainDateTime): NightBreak {
  return currentBreak(now, () => '00:30');
}

/** The technical break takes longer in the night that ends a month. */
export function technicalBreak(now: Temporal.PlainDateTime): NightBreak {
  return currentBreak(now, (evening) => (evening.day === evening.daysInMonth ? '01:00' : '00:30'));
}

function currentBreak(
  now: Temporal.PlainDateTime,
  endAfter: (evening: Temporal.PlainDate) => string,
): NightBreak {
  const breakOf = (evening: Temporal.PlainDate): NightBreak => ({
    from: evening.toPlainDateTime('23:45'),
    to: evening.add({ days: 1 }).toPlainDateTime(endAfter(evening)),
  });
  const today = now.toPlainDate();
  const lastNight = breakOf(today.subtract({ days: 1 }));
  return Temporal.PlainDateTime.compare(now, lastNight.to) <= 0 ? lastNight : breakOf(today);
}
