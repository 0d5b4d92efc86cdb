import { createElement } from 'react';
import { openDialog } from '#core/navigation/screens';
import { lastSaleDay } from '#core/operator/sale-period';
import { now, type VxcDateTime } from '#core/time/warsaw-time';
import type { SalePeriod } from '#records/offers/sale-period';
import type { DateChoice, PickedDates } from './date-choice';

export interface DateQuestion extends PickedDates {
  title: string;
  /** The first day that can be chosen: today, when it isn't told. */
  firstSelectableDay?: VxcDateTime | undefined;
  /** The last one: the last one of sale, when it isn't told. */
  lastSelectableDay?: VxcDateTime | undefined;
  /** When there are some, only their days can be chosen. */
  periods?: readonly SalePeriod[];
  /** Whether half hours are chosen too; otherwise the answer is midnight. */
  withTime?: boolean;
  /** Until when what begins on a day is valid. The calendar marks these days, and only the first one is chosen. */
  lastDayOf?: ((firstDay: Temporal.PlainDate) => Temporal.PlainDate | undefined) | undefined;
  /** Which of two days the first tap in the calendar changes. */
  next?: DateChoice['next'] | undefined;
}

/** Lets the traveller choose a day in a sheet, or two when there is a second date already. Nothing when it is left. */
export async function pickTravelDates({
  firstSelectableDay = now(),
  lastSelectableDay,
  periods = [],
  withTime = false,
  ...question
}: DateQuestion): Promise<PickedDates | undefined> {
  const { CalendarPicker } = await import('./calendar-picker');
  const first = firstSelectableDay.toPlainDate();
  const last = lastSelectableDay?.toPlainDate() ?? lastSaleDay();
  return openDialog<PickedDates>((answer) =>
    createElement(CalendarPicker, { ...question, limits: { first, last, periods }, withTime, answer }),
  );
}
