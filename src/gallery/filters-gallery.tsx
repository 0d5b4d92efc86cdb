/*
 * Shows the bar with date and filters for several directions and days, then the panel of filters
 * for a journey within the country and one abroad. `Bar` and `Panel` each keep their own state, so
 * a change in one section leaves the others alone. The days and the example filter are worked out
 * once, when the module loads.
 */
import { useState } from 'react';
import { lastSaleDay } from '#core/operator/sale-period';
import { now, timeOnDay } from '#core/time/warsaw-time';
import { DateAndFilterBar } from '#search/filters/date-and-filter-bar';
import { FiltersPanel } from '#search/filters/filters-panel';
import {
  domesticFilter,
  type FacilityFilter,
  internationalFilter,
  withFacility,
} from '#travel/search/facility-filter';
import { Section } from './section';

/**
 * Stays the same while the page is open, even past midnight, and also serves each bar as its first
 * day.
 */
const today = now().toPlainDate();
const lastDay = lastSaleDay();
/**
 * Built in two steps, each taking the filter the step before returned: first a place for a bike,
 * then direct trains only.
 */
const cyclist = withFacility(withFacility(domesticFilter, 'bike', true), 'direct', true);

/**
 * `dayOfWeek` runs from 1 for Monday to 7 for Sunday, so adding `7 - dayOfWeek` leads to the
 * Sunday of this week: from a Wednesday it adds 4 days, on a Sunday none.
 */
export function FiltersGallery() {
  return (
    <>
      <Section title="Today, there only">
        <Bar direction="only" day={today} filterCount={0} />
      </Section>
      <Section title="A day with a long name, filtered">
        <Bar direction="there" day={today.add({ days: 7 - today.dayOfWeek })} filterCount={2} />
      </Section>
      <Section title="The last day on sale, back">
        <Bar direction="back" day={lastDay} filterCount={2} />
      </Section>
      <Section title="Within the country">
        <Panel filter={cyclist} />
      </Section>
      <Section title="Abroad">
        <Panel filter={internationalFilter} />
      </Section>
    </>
  );
}

interface BarProps {
  direction: 'only' | 'there' | 'back';
  day: Temporal.PlainDate;
  filterCount: number;
}

function Bar({ direction, day, filterCount }: BarProps) {
  // `day` only sets where the bar starts, at 08:15; from then on the state holds the departure.
  const [departure, setDeparture] = useState(timeOnDay(day, '08:15'));
  return (
    <DateAndFilterBar
      direction={direction}
      departure={departure}
      firstDay={today}
      lastDay={lastDay}
      filterCount={filterCount}
      onDepartureChange={setDeparture}
      onFilters={async () => undefined}
    />
  );
}

function Panel({ filter: start }: { filter: FacilityFilter }) {
  const [filter, setFilter] = useState(start);
  return <FiltersPanel filter={filter} warnAbove={1} onChange={setFilter} />;
}
