type Day = Temporal.PlainDate;

export function isDayBetween(day: Day, first: Day, last: Day): boolean {
  return Temporal.PlainDate.compare(first, day) <= 0 && Temporal.PlainDate.compare(day, last) <= 0;
}

export function nearestDayBetween(day: Day, first: Day, last: Day): Day {
  if (isDayBetween(day, first, last)) return day;
  return Temporal.PlainDate.compare(day, first) < 0 ? first : last;
}

export function mondayOf(day: Day): Day {
  return day.subtract({ days: day.dayOfWeek - 1 });
}

/** The days of a month that a calendar shows: all of them, but for the weeks before its first day and after its last one. */
export interface Month {
  /** As in "2024-03". */
  readonly name: string;
  readonly firstDay: Day;
  readonly lastDay: Day;
  readonly weeks: number;
}

export function monthName(day: Day): string {
  return day.toPlainYearMonth().toString();
}

/** All months that the days from the first to the last lie in. */
export function monthsBetween(first: Day, last: Day): Month[] {
  const start = first.with({ day: 1 });
  const { months } = start.until(last, { largestUnit: 'months' });
  const monday = mondayOf(first);
  const sunday = mondayOf(last).add({ days: 6 });
  return Array.from({ length: months + 1 }, (_, ahead) => {
    const begin = start.add({ months: ahead });
    const end = begin.with({ day: begin.daysInMonth });
    const firstDay = nearestDayBetween(monday, begin, end);
    const lastDay = nearestDayBetween(sunday, begin, end);
    const weeks = Math.ceil((firstDay.dayOfWeek + lastDay.day - firstDay.day) / 7);
    return { name: monthName(begin), firstDay, lastDay, weeks };
  });
}

/** The shown days of a month, a list for each week. A week begins on Monday and never leaves the month. */
export function weeksOf({ firstDay, lastDay }: Pick<Month, 'firstDay' | 'lastDay'>): Day[][] {
  const weeks: Day[][] = [];
  for (let { day } = firstDay; day <= lastDay.day; day += 1) {
    const date = firstDay.with({ day });
    if (weeks.length === 0 || date.dayOfWeek === 1) weeks.push([]);
    weeks.at(-1)?.push(date);
  }
  return weeks;
}

/** Where a key leads from a day; nowhere when the calendar has no use for it. */
export function dayByKey(day: Day, key: string, withShift: boolean): Day | undefined {
  switch (key) {
    case 'ArrowLeft':
      return day.subtract({ days: 1 });
    case 'ArrowRight':
      return day.add({ days: 1 });
    case 'ArrowUp':
      return day.subtract({ weeks: 1 });
    case 'ArrowDown':
      return day.add({ weeks: 1 });
    case 'Home':
      return mondayOf(day);
    case 'End':
      return day.add({ days: 7 - day.dayOfWeek });
    case 'PageUp':
      return day.subtract(withShift ? { years: 1 } : { months: 1 });
    case 'PageDown':
      return day.add(withShift ? { years: 1 } : { months: 1 });
  }
  return undefined;
}
