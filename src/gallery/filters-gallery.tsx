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
} from '#travel/facility-filter';
import { Section } from './section';

const today = now().toPlainDate();
const lastDay = lastSaleDay();
const cyclist = withFacility(withFacility(domesticFilter, 'bike', true), 'direct', true);

export function FiltersGallery() {
  return (
    <>
      <Section title="Today, there only">
        <Bar direction="only" day={today} filter={domesticFilter} />
      </Section>
      <Section title="A day with a long name, filtered">
        <Bar direction="there" day={today.add({ days: 7 - today.dayOfWeek })} filter={cyclist} />
      </Section>
      <Section title="The last day on sale, back">
        <Bar direction="back" day={lastDay} filter={cyclist} />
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
  filter: FacilityFilter;
}

function Bar({ direction, day, filter: start }: BarProps) {
  const [departure, setDeparture] = useState(timeOnDay(day, '08:15'));
  const [filter, setFilter] = useState(start);
  return (
    <DateAndFilterBar
      direction={direction}
      departure={departure}
      firstDay={today}
      lastDay={lastDay}
      filter={filter}
      onDepartureChange={setDeparture}
      onFilterChange={setFilter}
    />
  );
}

function Panel({ filter: start }: { filter: FacilityFilter }) {
  const [filter, setFilter] = useState(start);
  return <FiltersPanel filter={filter} warnAbove={1} onChange={setFilter} />;
}
