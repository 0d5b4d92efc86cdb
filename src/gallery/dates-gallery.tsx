/*
 * Shows the date and time pickers, each in a small wrapper that holds the picked value as state,
 * since the pickers get their value from outside and report changes through callbacks. All dates
 * are counted from the present moment, except the birthday's start.
 */
import { useState } from 'react';
import { formatDate, now, warsawTime } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import type { PickedDates } from '#design/calendar/date-choice';
import { HoursMinutesPicker } from '#design/calendar/hours-minutes-picker';
import { MonthCalendar } from '#design/calendar/month-calendar';
import { pickDate } from '#design/calendar/pick-date';
import { TravelDateField } from '#design/calendar/travel-date-field';
import { Section } from './section';

export function DatesGallery() {
  // Computed anew on each render, but TravelDates takes only the first value, so the picked dates
  // survive.
  const departure = now().add({ hours: 3 });
  return (
    <>
      <Section title="A day with its time">
        <TravelDates dates={{ firstDate: departure }} withTime />
      </Section>
      <Section title="There and back">
        <TravelDates dates={{ firstDate: departure, secondDate: departure.add({ days: 3 }) }} withTime />
      </Section>
      <Section title="A day within the offer's periods">
        <TravelDates dates={{ firstDate: now() }} label="Valid from" />
      </Section>
      <Section title="Any day of a life">
        <Birthday />
      </Section>
      <Section title="A range in the calendar">
        <Calendar />
      </Section>
      <Section title="Time to change trains">
        <Duration hours={[0]} minutes={[3, 5, 10, 20, 30]} />
      </Section>
      <Section title="Time for a visit">
        <Duration hours={[0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11]} minutes={[10, 20, 30, 40, 50]} />
      </Section>
    </>
  );
}

interface TravelDatesProps {
  dates: PickedDates;
  label?: string;
  withTime?: boolean;
}

function TravelDates({ dates: start, withTime = false, ...field }: TravelDatesProps) {
  const [dates, setDates] = useState(start);
  // With a time there are no periods to keep to; without one, a single period runs from now to
  // nine days ahead.
  const periods = withTime ? [] : [{ from: now(), to: now().add({ days: 9 }) }];
  return (
    <TravelDateField
      {...field}
      {...dates}
      withTime={withTime}
      periods={periods}
      onDatesChanged={(firstDate, secondDate) => setDates({ firstDate, secondDate })}
    />
  );
}

function Birthday() {
  // Starts on a leap day, 29 February 1988.
  const [value, setValue] = useState(warsawTime(1988, 2, 29));
  const pick = async () => {
    const picked = await pickDate({ title: 'Date of birth', value, from: warsawTime(1920), to: now() });
    // Nothing picked leaves the old date in place.
    if (picked) setValue(picked);
  };
  return (
    <Button variant="secondary" onPress={pick}>
      {formatDate(value)}
    </Button>
  );
}

function Calendar() {
  const today = now().toPlainDate();
  const [start, setStart] = useState(today.add({ days: 2 }));
  // The range follows the pressed day and spans five days, both ends included: pressing the 3rd
  // gives the 3rd to the 7th. Today counts as selectable, because comparing equal dates gives 0.
  return (
    <MonthCalendar
      first={today}
      last={today.add({ days: 20 })}
      start={start}
      end={start.add({ days: 4 })}
      isSelectable={(day) => Temporal.PlainDate.compare(today, day) <= 0}
      onPress={setStart}
    />
  );
}

function Duration({ hours, minutes }: { hours: readonly number[]; minutes: readonly number[] }) {
  // Both examples offer 0 hours and 10 minutes, so the starting value is among the choices of
  // each. Keep that true when changing the lists.
  const [value, setValue] = useState({ hours: 0, minutes: 10 });
  return <HoursMinutesPicker value={value} hours={hours} minutes={minutes} onChange={setValue} />;
}
