import { useState } from 'react';
import type { Answer } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { formatWeekdayDayMonth } from '#core/time/date-texts';
import { timeOnDay } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { announce } from '#design/feedback/announce';
import { Sheet } from '#design/feedback/sheet';
import { Checkbox } from '#design/fields/checkbox';
import styles from './calendar-picker.module.css';
import {
  choiceOf,
  type DateLimits,
  datesOf,
  isSelectable,
  type PickedDates,
  withDayOfRange,
  withSameDay,
} from './date-choice';
import { HalfHourSelect } from './half-hour-select';
import { MonthCalendar } from './month-calendar';

interface Props extends PickedDates {
  title: string;
  limits: DateLimits;
  withTime: boolean;
  answer: Answer<PickedDates>;
}

/** A sheet to choose a day in, or two when there is a second date already. Its button answers. */
export function CalendarPicker({ title, limits, withTime, answer, ...dates }: Props) {
  const [choice, setChoice] = useState(() => choiceOf(dates, withTime, limits));
  const isRange = dates.secondDate !== undefined;
  const { firstDay, secondDay, isSameDay } = choice;

  const press = (day: Temporal.PlainDate) => {
    announce(t('sDaySelected', { date: formatWeekdayDayMonth(timeOnDay(day)) }));
    setChoice(isRange ? withDayOfRange(choice, day) : { ...choice, firstDay: day });
  };
  const footer = (
    <>
      {isRange && (isSameDay || !secondDay) && (
        <Checkbox isSelected={isSameDay} onChange={(isSame) => setChoice(withSameDay(choice, isSame))}>
          {t('bothDatesAreSame')}
        </Checkbox>
      )}
      {withTime && (
        <fieldset className={styles.times} aria-label={t('sCalendarViewSelectHour')}>
          <HalfHourSelect
            label={t('startAfter')}
            day={firstDay}
            value={choice.firstTime}
            onChange={(firstTime) => setChoice({ ...choice, firstTime })}
          />
          {isRange && (
            <HalfHourSelect
              label={t('returnAfter')}
              day={(!isSameDay && secondDay) || firstDay}
              value={choice.secondTime}
              onChange={(secondTime) => setChoice({ ...choice, secondTime })}
            />
          )}
        </fieldset>
      )}
      <Button
        isDisabled={!isSelectable(firstDay, limits) || (isRange && !isSameDay && !secondDay)}
        disabledText={isRange ? t('selectReturnDate') : undefined}
        onPress={() => answer(datesOf(choice, isRange))}
      >
        {t('done')}
      </Button>
    </>
  );
  return (
    <Sheet title={title} onClose={() => answer()} footer={footer}>
      <MonthCalendar
        first={limits.first}
        last={limits.last}
        start={firstDay}
        end={secondDay}
        isSelectable={(day) => isSelectable(day, limits)}
        onPress={press}
        takesFocus
      />
    </Sheet>
  );
}
