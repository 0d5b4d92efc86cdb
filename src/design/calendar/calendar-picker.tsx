/*
 * Keeps a choice of days and times while the sheet is open and turns it into dates only when the
 * button answers. The calendar and the fields below it all change that one choice, each by a new
 * object, and are drawn from it again. In a range, `next` tells which of the two dates is up, and
 * closing the sheet answers without any dates.
 */
import { useRef, useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatDayOrDate, formatWeekdayDayMonth } from '#core/time/date-texts';
import { timeOnDay } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { announce } from '#design/feedback/announce';
import { Sheet } from '#design/feedback/sheet';
import styles from './calendar-picker.module.css';
import { ChosenDate } from './chosen-date';
import {
  choiceOf,
  type DateChoice,
  type DateLimits,
  datesOf,
  isSelectable,
  type PickedDates,
  withDayOfRange,
} from './date-choice';
import { HalfHourSelect } from './half-hour-select';
import { MonthCalendar } from './month-calendar';
import type { DateQuestion } from './pick-travel-dates';

interface Props extends PickedDates, Pick<DateQuestion, 'lastDayOf'> {
  title: string;
  limits: DateLimits;
  withTime: boolean;
  /**
   * The date of a range that is up first when the sheet opens.
   */
  next?: DateChoice['next'] | undefined;
  answer: Answer<PickedDates>;
}

/** A sheet to choose a day in, or two when there is a second date already. Its button answers. */
export function CalendarPicker({ title, limits, withTime, next: start, lastDayOf, answer, ...dates }: Props) {
  // Worked out once, when the sheet opens; later changes of the props don't reach the choice.
  const [choice, setChoice] = useState(() => choiceOf(dates, withTime, limits, start));
  const present = useCurrentMinute();
  const calendar = useRef<{ focus: () => void }>(null);
  // Goes by the dates that were handed in, not by the choice: there the second day may be missing
  // while a range is still being picked.
  const isRange = dates.secondDate !== undefined;
  const { firstDay, secondDay, firstTime, secondTime, next } = choice;
  // The first date as it would be answered now. The way back can't be earlier, so its half hours
  // start from this.
  const { firstDate } = datesOf(choice, present);
  // Where the validity has a last day, the calendar marks the days up to that one, in place of
  // those up to the second day.
  const lastDay = lastDayOf?.(firstDay);

  // Screen readers are told the day, as the focus stays in the calendar. For a range
  // `withDayOfRange` decides what the day changes; otherwise it replaces the first day and leaves
  // the time alone.
  const press = (day: Temporal.PlainDate) => {
    announce(t('sDaySelected', { date: formatWeekdayDayMonth(timeOnDay(day)) }));
    setChoice(isRange ? withDayOfRange(choice, day) : { ...choice, firstDay: day });
  };
  // The button of the sheet leads here while the return day is missing, instead of answering.
  const chooseSecondDay = () => {
    setChoice({ ...choice, next: 'second' });
    calendar.current?.focus();
  };
  const returnOnSameDay = () => {
    setChoice({ ...choice, secondDay: firstDay });
    // The button that did it gives way to the time.
    calendar.current?.focus();
  };
  // Made once for both layouts: it stands beside the outward day of a range, or below a single
  // day.
  const firstHalfHours = withTime && (
    <HalfHourSelect
      label={t('startAfter')}
      day={firstDay}
      value={firstTime}
      earliest={present}
      onChange={(time) => setChoice({ ...choice, firstTime: time })}
    />
  );
  // The button is disabled by the first day alone. A missing return day leaves it pressable, so
  // that it can say what is missing and lead there. Without times, `datesOf` is given no present
  // minute.
  const footer = (
    <>
      {isRange ? (
        <div className={styles.dates}>
          <ChosenDate
            label={t('tripThere')}
            day={firstDay}
            isNext={next === 'first'}
            onPress={() => setChoice({ ...choice, next: 'first' })}
          >
            {firstHalfHours}
          </ChosenDate>
          <ChosenDate
            label={t('tripBack')}
            day={secondDay}
            isNext={next === 'second'}
            onPress={() => setChoice({ ...choice, next: 'second' })}
          >
            {!secondDay ? (
              <button type="button" onClick={returnOnSameDay}>
                {t('bothDatesAreSame')}
              </button>
            ) : (
              withTime && (
                <HalfHourSelect
                  label={t('returnAfter')}
                  day={secondDay}
                  value={secondTime}
                  earliest={firstDate}
                  onChange={(time) => setChoice({ ...choice, secondTime: time })}
                />
              )
            )}
          </ChosenDate>
        </div>
      ) : (
        withTime && <ChosenDate day={firstDay}>{firstHalfHours}</ChosenDate>
      )}
      {lastDay && (
        <p role="status">
          {t('validTo')} <b>{formatDayOrDate(timeOnDay(lastDay))}</b>
        </p>
      )}
      <Button
        isDisabled={!isSelectable(firstDay, limits)}
        missing={isRange && !secondDay && { text: t('selectReturnDate'), leadThere: chooseSecondDay }}
        onPress={() => answer(datesOf(choice, withTime ? present : undefined))}
      >
        {t('done')}
      </Button>
    </>
  );
  return (
    <Sheet title={title} onClose={() => answer()} footer={footer}>
      <MonthCalendar
        ref={calendar}
        first={limits.first}
        last={limits.last}
        start={firstDay}
        end={lastDay ?? secondDay}
        isSelectable={(day) => isSelectable(day, limits)}
        onPress={press}
        takesFocus
      />
    </Sheet>
  );
}
