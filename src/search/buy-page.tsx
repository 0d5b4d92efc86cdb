/*
 * Draws the search form first and leaves the rest for later. The tiles and inspirations are rooms
 * with their own imports, inside a Suspense without a fallback, so the form doesn't wait for them.
 * A second after the page appears, the screens that may come next are fetched as well.
 */
import { Suspense, useEffect } from 'react';
import { useStore } from 'zustand';
import { room } from '#core/navigation/room';
import { fetchRoom } from '#core/navigation/rooms';
import { untilFilesInReach } from '#platform/app-files';
import { hasStations } from '#travel/travel';
import { CurrentTickets } from '#wallet/current/current-tickets';
import { formBasket } from './form/form-basket';
import { fetchRestOfForm, SearchForm } from './form/search-form';
import { useTimeZoneWarning } from './time-zone-warning';
import { useUpdateOffer } from './use-update-offer';

const FeatureTiles = room('FeatureTiles', () => import('./feature-tiles'));
const InspirationSection = room('InspirationSection', () => import('./inspirations/inspiration-section'));

/** How long the form has the phone to itself, in milliseconds. */
const afterForm = 1000;

async function fetchWhatFollows(): Promise<void> {
  // Nothing below starts before this settles, and nothing at all if it fails.
  await untilFilesInReach();
  for (const name of [
    'ResultsScreen',
    'PassengersScreen',
    'MenuScreen',
    'WalletPage',
    'TicketScreen',
    'CompositionScreen',
    'TravelProfilesPage',
  ] as const)
    fetchRoom(name);
  fetchRestOfForm();
  void import('#tickets/tickets-ahead').then(({ readTicketsAhead }) => readTicketsAhead());
}

/** Where buying begins: with the search for a connection. */
export function BuyPage() {
  useTimeZoneWarning();
  useUpdateOffer();
  useEffect(() => {
    const timer = setTimeout(fetchWhatFollows, afterForm);
    // Leaving within the second cancels the fetching; once it has begun, it runs on.
    return () => clearTimeout(timer);
  }, []);
  // The selector gives a boolean, so other changes to the form don't draw this page anew.
  const knowsWhereTo = useStore(formBasket, ({ journey }) => hasStations(journey.outbound));
  return (
    <SearchForm basket={formBasket} above={<CurrentTickets />}>
      <Suspense>
        <FeatureTiles />
        {!knowsWhereTo && <InspirationSection />}
      </Suspense>
    </SearchForm>
  );
}
