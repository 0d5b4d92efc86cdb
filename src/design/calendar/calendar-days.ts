type Day = Temporal.PlainDate;

export function isDayBetween(day: Day, first: Day, last: Day): boolean {
  return Temporal.PlainDate.compare(first, day) <= 0 && Temporal.PlainDate.compare(day, last) <= 0;
}

export function nearestDayBetween(day: Day, first: Day, last: Day): Day {
  if (isDayBetween(day, first, last)) return day;
  return Temporal.PlainDate.compare(day, first) < 0 ? first : last;
}

export interface Month {
  /** As in "2024-03". */
  readonly name: string;
  readonly firstDay: Day;
  readonly weeks: number;
}

export function monthName(day: Day): string {
  return day.toPlainYearMonth().toString();
}

/** All months that the days from the first to the last lie in. */
export function monthsBetween(first: Day, last: Day): Month[] {
  const start = first.with({ day: 1 });
  const { months } = start.until(last, { largestUnit: 'months' });
  return Array.from({ length: months + 1 }, (_, ahead) => {
    const firstDay = start.add({ months: ahead });
    const weeks = Math.ceil((firstDay.dayOfWeek - 1 + firstDay.daysInMonth) / 7);
    return { name: monthName(firstDay), firstDay, weeks };
  });
}

/** The days of a month, a list for each week. A week begins on Monday and never leaves the month. */
export function weeksOf(month: Day): Day[][] {
  const weeks: Day[][] = [];
  for (let day = 1; day <= month.daysInMonth; day += 1) {
    const date = month.with({ day });
    if (day === 1 || date.dayOfWeek === 1) weeks.push([]);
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
      return day.subtract({ days: day.dayOfWeek - 1 });
    case 'End':
      return day.add({ days: 7 - day.dayOfWeek });
    case 'PageUp':
      return day.subtract(withShift ? { years: 1 } : { months: 1 });
    case 'PageDown':
      return day.add(withShift ? { years: 1 } : { months: 1 });
  }
  return undefined;
}
