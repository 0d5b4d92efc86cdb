/*
 * Shows the season ticket forms at various stages, along with the list of kinds and the forms for
 * tickets from an office. Loading the module opens the database and fetches the tables; the
 * components read the rows from there. The forms wait for a directory with at least one station,
 * since their examples name stations by text, and each `Form` then waits for its own group and
 * offer before it fills a store and shows the screen.
 */
import { useState } from 'react';
import { useQuery } from '#core/queries';
import { SeasonFormScreen } from '#season/form/season-form-screen';
import { SeasonKindsScreen } from '#season/form/season-kinds-screen';
import { beginSeasonForm } from '#season/form/use-season-form';
import { DocumentForm } from '#season/ticket-office/document-form';
import { connectInBrowser } from '#store/connection/browser-connection';
import { openDatabase } from '#store/connection/database';
import { fetchTables } from '#store/fetch-tables';
import { type StationDirectory, stationsQuestion } from '#store/station-directory';
import { saleDiscounts } from '#store/tables/reference-tables';
import { seasonOfferGroups, seasonOffers } from '#store/tables/season-offer-tables';
import { stations } from '#store/tables/station-table';
import { useRows } from '#store/use-rows';
import { emptyRoute } from '#travel/travel';
import { Section } from './section';

// The gallery starts without the app, which would have fetched the operator's tables.
openDatabase(() => connectInBrowser(() => undefined))
  .then(() => fetchTables([stations, saleDiscounts, seasonOffers, seasonOfferGroups]))
  .catch(console.error);

/**
 * Looked up as a `code` among the season offers. If no row has it, the four forms that use it stay
 * empty.
 */
const monthly = 43;

/** How far somebody has come with a season ticket. The stand-in gateway tells the routes and what it costs. */
const forms: Record<string, FormExample> = {
  'Nothing chosen yet': { group: 1 },
  'The tickets for a way': { group: 1, from: 'Tarnów', to: 'Kraków Główny' },
  'All but the class': { group: 1, from: 'Tarnów', to: 'Kraków Główny', offer: monthly },
  'Several routes': { group: 1, from: 'Katowice', to: 'Opole Główne', offer: monthly },
  'With a change of trains': { group: 1, from: 'Bochnia', to: 'Gliwice', offer: monthly },
  'Too far': { group: 1, from: 'Warszawa Centralna', to: 'Kraków Główny', offer: monthly },
  'For a weekend': { group: 2 },
  'For railway staff': { group: 5 },
};

/**
 * The texts must equal station names exactly, and the numbers are codes in the tables of groups
 * and offers. What is left out stays unchosen in the form.
 */
interface FormExample {
  readonly group: number;
  readonly from?: string;
  readonly to?: string;
  readonly offer?: number;
}

/** Choosing a season ticket, and adding one from a ticket office. */
export function SeasonGallery() {
  // Undefined until the query has answered. The sections that need no stations are shown
  // meanwhile.
  const { data: directory } = useQuery(stationsQuestion);
  const leave = () => undefined;
  return (
    <>
      <Section title="Kinds">
        <SeasonKindsScreen answer={leave} />
      </Section>
      {directory &&
        directory.stations.length > 0 &&
        Object.entries(forms).map(([title, example]) => (
          <Section key={title} title={title}>
            <Form {...example} directory={directory} />
          </Section>
        ))}
      <Section title="From a ticket office">
        <DocumentForm
          kind={{ title: 'seasonNationalTicket', icon: 'seasonTicket', type: 1 }}
          answer={leave}
        />
      </Section>
      <Section title="A card">
        <DocumentForm kind={{ title: 'seasonKartaKolvena', icon: 'bankCard', type: 5 }} answer={leave} />
      </Section>
    </>
  );
}

function Form({ directory, ...example }: FormExample & { directory: StationDirectory }) {
  // The function itself is passed, so React calls it once for each `Form` and keeps the store
  // across renders.
  const [store] = useState(beginSeasonForm);
  const group = useRows(seasonOfferGroups).find(({ code }) => code === example.group);
  const offer = useRows(seasonOffers).find(({ code }) => code === example.offer);
  const [isFilled, setIsFilled] = useState(false);
  // Stands after all the hooks, so their order holds while the rows are missing. An example
  // without an offer waits for its group only; one with an offer waits for both, or else the form
  // would be filled without it and never corrected.
  if (!group || (example.offer && !offer)) return null;
  // Filling happens during the render so that the screen finds the values the first time it
  // appears; an effect would come too late for that. The flag limits it to one time, so later
  // renders don't overwrite what somebody has chosen since.
  if (!isFilled) {
    // No station has an undefined name, so a missing `from` or `to` gives undefined and leaves
    // that end open. A misspelt name does the same without an error.
    const stationOf = (wanted?: string) => directory.stations.find(({ name }) => name === wanted);
    const route = { ...emptyRoute, fromStation: stationOf(example.from), toStation: stationOf(example.to) };
    store.setState({ route, offer });
    setIsFilled(true);
  }
  return <SeasonFormScreen group={group} store={store} answer={() => undefined} />;
}
