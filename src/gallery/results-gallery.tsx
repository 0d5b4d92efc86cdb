/*
 * Shows the search results in the states where they have no connections to list, and the panels at
 * both ends of a day. `Example` holds a travel and the filter switches in state and completes a
 * search from the few properties a section gives it. Changes of departure or filter therefore work
 * on the page, though no search is ever made.
 */
import { useRef, useState } from 'react';
import { now } from '#core/time/warsaw-time';
import { polishOnly } from '#records/services/localized-names';
import { DirectionResults } from '#search/results/direction-results';
import type { DirectionSearch } from '#search/results/found/direction-search';
import { DayPanel } from '#search/results/list/day-panel';
import { exampleConnection, exampleDefaults, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import type { Travel } from '#travel/travel';
import { Section } from './section';

const nothing = () => undefined;
/**
 * Copies the default discount with a very long name to try the layout. Without a default discount
 * this stays empty, and the section that uses it passes an empty list instead.
 */
const discount = exampleDefaults.discount && {
  ...exampleDefaults.discount,
  name: polishOnly('Ermäßigung für Schülerinnen und Schüler bis 18 Jahre, 37 %'),
};

function Example({
  direction,
  ...found
}: { direction: 'only' | 'there' | 'back' } & Partial<DirectionSearch>) {
  // The departure is set to the present so that it falls on the day given below as `firstDay`,
  // whatever the example travel holds.
  const [travel, setTravel] = useState<Travel>({ ...exampleTravel(gdansk, poznan), departure: now() });
  // The state setters carry the names that the search expects of its callbacks, so they can be
  // spread into it unchanged. Other stations start shown, all categories start hidden.
  const [otherStations, showOtherStations] = useState(true);
  const [allCategories, showAllCategories] = useState(false);
  // The order matters: `found` is spread last, so what a section passes replaces the default. With
  // `isAnswered={false}` the `true` above it is lost, while the empty results remain.
  const search: DirectionSearch = {
    isAnswered: true,
    error: null,
    // The executor never resolves or rejects, so searching again stays pending for good.
    searchAgain: () => new Promise(nothing),
    results: [],
    isTooLate: false,
    seasonObstacles: [],
    isNoneValid: false,
    hasOtherStations: false,
    limitingDiscounts: [],
    ...{ otherStations, showOtherStations, allCategories, showAllCategories },
    ...found,
  };
  return (
    <DirectionResults
      direction={direction}
      travel={travel}
      search={search}
      firstDay={now().toPlainDate()}
      part={useRef(null)}
      onDepartureChange={(departure) => setTravel({ ...travel, departure })}
      onFilterChange={(filter) => setTravel({ ...travel, filter })}
      onChoose={nothing}
    />
  );
}

/** What the results say where they don't show connections. */
export function ResultsGallery() {
  // The discount is listed twice to show the wording for more than one; the two entries are the
  // same object.
  return (
    <>
      <Section title="On their way">
        <Example direction="there" isAnswered={false} />
      </Section>
      <Section title="Failed">
        <Example direction="only" isAnswered={false} error={new Error('Example')} />
      </Section>
      <Section title="Nothing but hidden ones">
        <Example direction="back" hasOtherStations limitingDiscounts={discount ? [discount, discount] : []} />
      </Section>
      <Section title="The ends of a day">
        {(['previousDay', 'nextDay'] as const).map((other) => (
          <DayPanel
            key={other}
            results={[exampleConnection]}
            other={other}
            day={now()}
            autoFocus={false}
            onPress={nothing}
          />
        ))}
      </Section>
    </>
  );
}
