import { Suspense, useEffect, useState } from 'react';
import { errorText } from '../core/gateway/error-text';
import { room } from '../core/navigation/room';
import { fetchRoom, openRoom } from '../core/navigation/rooms';
import { useUpdateOffer } from '../core/operator/update-offer';
import { t } from '../core/texts/translations';
import type { VxcDateTime } from '../core/time/warsaw-time';
import { TravelDateField } from '../design/calendar/travel-date-field';
import { announce } from '../design/feedback/announce';
import { MessageBox } from '../design/feedback/message-box';
import { BottomBar } from '../design/frame/bottom-bar';
import { Page } from '../design/frame/page';
import { travelsOf } from '../journey/journey';
import { tellGroupChange } from '../journey/special-offers/tell-offer';
import { useTariff } from '../journey/tariff';
import { hasStations, type Travel, type TravelRoute } from '../journey/travel/travel';
import { travelDefaults } from '../journey/travel/travel-defaults';
import type { Issue } from '../journey/validation/issue';
import styles from './buy-page.module.css';
import { useCurrentMinute } from './form/future-departure';
import { JourneyKind } from './form/journey-kind';
import { useMissingTerms } from './form/missing-terms';
import { SearchButtons } from './form/search-buttons';
import { SearchDirection } from './form/search-direction';
import {
  afterResults,
  currentJourney,
  needsOtherPassengers,
  newSearch,
  type Search,
  searchIssues,
  withDates,
  withFoundJourney,
  withReturn,
  withRouteBack,
  withRouteThere,
  withTravelThere,
} from './form/search-journey';
import { startSearch } from './form/start-search';
import { useStationAnnouncements } from './form/station-announcements';
import { FiltersPanel, TravelConditions } from './form/travel-conditions';
import { useTimeZoneWarning } from './time-zone-warning';

const InspirationSection = room('InspirationSection', () => import('./inspirations/inspiration-section'));
const SearchTickets = room('SearchTickets', () => import('./form/search-tickets'));

/** How long the form has the phone to itself, in milliseconds. */
const afterForm = 1000;

function fetchWhatFollows(): void {
  fetchRoom('ResultsScreen');
  fetchRoom('PassengersScreen');
  for (const part of [SearchTickets, FiltersPanel]) part.fetch().catch(() => undefined);
}

function isAboutStations({ subject }: Issue): boolean {
  return subject === 'station';
}

/** Where the purchase begins: with the search for a connection. */
export function BuyPage() {
  useTimeZoneWarning();
  useUpdateOffer();
  useEffect(() => {
    const timer = setTimeout(fetchWhatFollows, afterForm);
    return () => clearTimeout(timer);
  }, []);

  const minute = useCurrentMinute();
  const tariff = useTariff();
  const defaultsOf = (route: TravelRoute) => travelDefaults(tariff, route);
  const [chosen, setSearch] = useState(() => newSearch(minute));
  const search = { ...chosen, journey: currentJourney(chosen.journey, minute, defaultsOf) };
  const { journey } = search;
  const { outbound } = journey;
  const returnTravel = journey.kind === 'return' ? journey.returnTravel : undefined;
  const change = (changed: Search) => {
    setSearch(changed);
    if (changed.journey.kind === journey.kind) return;
    announce(t(changed.journey.kind === 'return' ? 'sReturningSelected' : 'sOneWaySelected'));
  };

  const changeDates = (there: VxcDateTime, back: VxcDateTime | undefined) => {
    const changed = withDates(search, { there, back }, tariff, minute);
    tellGroupChange(outbound, changed.journey.outbound);
    change(changed);
  };

  const { isWaiting, problem } = useMissingTerms(journey);
  const changeRouteThere = async (route: TravelRoute) => {
    const changed = withRouteThere(search, route, defaultsOf);
    change(changed);
    const travel = changed.journey.outbound;
    if (!needsOtherPassengers(travel, minute, defaultsOf(route))) return;
    const settled = await openRoom('PassengersScreen', { travel });
    if (settled) change(withTravelThere(changed, settled));
  };

  const issuesOf = (travel: Travel) => (isWaiting ? [] : searchIssues(travel, minute));
  const soundTravels = travelsOf(journey).filter((travel) => issuesOf(travel).length === 0);
  useStationAnnouncements(soundTravels.filter(hasStations));

  const buttons = hasStations(outbound) && (
    <SearchButtons
      journey={journey}
      isSound={soundTravels.length === travelsOf(journey).length}
      isWaiting={isWaiting}
      onCancel={() => change(newSearch(minute))}
      onSearch={async () => {
        await startSearch(search, (changed) => setSearch((latest) => withFoundJourney(latest, changed)));
        setSearch(afterResults);
      }}
    />
  );
  return (
    <Page title={t('whereDoYouWantToGo')} footer={<BottomBar>{buttons}</BottomBar>}>
      <div className={styles.form}>
        {problem && <MessageBox level="error" text={errorText(problem)} />}
        <SearchDirection
          label={t(returnTravel ? 'sSelectStationsContainerTravelThere' : 'sSelectStationsContainer')}
          route={outbound.route}
          issues={issuesOf(outbound).filter(isAboutStations)}
          onChange={changeRouteThere}
        />
        <JourneyKind
          isReturn={Boolean(returnTravel)}
          onChange={(isReturn) => change(withReturn(search, isReturn))}
        />
        {returnTravel && (
          <SearchDirection
            label={t('sSelectStationsContainerTravelBack')}
            route={returnTravel.route}
            issues={issuesOf(returnTravel).filter(isAboutStations)}
            allowsMiddleStations={outbound.kind !== 'international'}
            onChange={(route) => change(withRouteBack(search, route, defaultsOf))}
          />
        )}
        <TravelDateField
          firstDate={outbound.departure}
          secondDate={returnTravel?.departure}
          withTime
          onDatesChanged={changeDates}
        />
        {hasStations(outbound) && (
          <>
            <Suspense>
              <SearchTickets
                search={search}
                issuesOf={(travel) => issuesOf(travel).filter((issue) => !isAboutStations(issue))}
                onChange={change}
              />
            </Suspense>
            <TravelConditions search={search} onChange={change} />
          </>
        )}
      </div>
      {!hasStations(outbound) && (
        <Suspense>
          <InspirationSection />
        </Suspense>
      )}
    </Page>
  );
}
