import { Suspense, useEffect } from 'react';
import { errorText } from '#core/gateway/error-text';
import { room } from '#core/navigation/room';
import { fetchRoom, openRoom } from '#core/navigation/rooms';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { TravelDateField } from '#design/calendar/travel-date-field';
import { announce } from '#design/feedback/announce';
import { MessageBox } from '#design/feedback/message-box';
import { BottomBar } from '#design/frame/bottom-bar';
import { Page } from '#design/frame/page';
import { tellForced } from '#journey/tell-forced';
import { travelsOf } from '#travel/journey';
import { newPurchase, withDates, withParty, withReturn, withStations } from '#travel/purchase';
import { beginPurchase, useCurrentPurchase } from '#travel/purchase-store';
import { useTariff } from '#travel/tariff';
import { hasStations, type Travel, type TravelRoute } from '#travel/travel';
import { travelDefaults } from '#travel/travel-defaults';
import type { Issue } from '#travel/validation/issue';
import styles from './buy-page.module.css';
import { JourneyKind } from './form/journey-kind';
import { useMissingTerms } from './form/missing-terms';
import { SearchButtons } from './form/search-buttons';
import { SearchDirection } from './form/search-direction';
import { afterResults, needsOtherPassengers, searchIssues } from './form/search-issues';
import { startSearch } from './form/start-search';
import { FiltersPanel, TravelConditions } from './form/travel-conditions';
import { useTimeZoneWarning } from './time-zone-warning';
import { useUpdateOffer } from './update-offer';

const InspirationSection = room('InspirationSection', () => import('./inspirations/inspiration-section'));
const SearchTickets = room('SearchTickets', () => import('./form/search-tickets'));

/** What is put together here. It outlives the page, so that a look at the account costs nothing. */
const purchaseStore = beginPurchase();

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
  const [purchase, change] = useCurrentPurchase(purchaseStore, minute);
  const { journey } = purchase;
  const { outbound } = journey;
  const returnTravel = journey.kind === 'return' ? journey.returnTravel : undefined;

  const changeKind = (isReturn: boolean) => {
    change((latest) => withReturn(latest, isReturn));
    announce(t(isReturn ? 'sReturningSelected' : 'sOneWaySelected'));
  };
  const changeDates = (there: VxcDateTime, back: VxcDateTime | undefined) =>
    tellForced(change((latest) => withDates(latest, { there, back })));

  const { isWaiting, problem } = useMissingTerms(journey);
  const changeStations = async (route: TravelRoute) => {
    change((latest, terms) => withStations(latest, 'there', route, terms.tariff));
    const travel = purchaseStore.getState().journey.outbound;
    if (!needsOtherPassengers(travel, minute, travelDefaults(tariff, route))) return;
    const party = await openRoom('PassengersScreen', { travel });
    if (party) change((latest) => withParty(latest, 'there', party));
  };

  const issuesOf = (travel: Travel) => (isWaiting ? [] : searchIssues(travel, minute));
  const soundTravels = travelsOf(journey).filter((travel) => issuesOf(travel).length === 0);

  const buttons = hasStations(outbound) && (
    <SearchButtons
      journey={journey}
      isSound={soundTravels.length === travelsOf(journey).length}
      isWaiting={isWaiting}
      onCancel={() => change((_, { now }) => newPurchase(now))}
      onSearch={async () => {
        // The results begin with what the form has worked out by now.
        change((latest) => latest);
        await startSearch(purchaseStore);
        change(afterResults);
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
          onChange={changeStations}
        />
        <JourneyKind isReturn={Boolean(returnTravel)} onChange={changeKind} />
        {returnTravel && (
          <SearchDirection
            label={t('sSelectStationsContainerTravelBack')}
            route={returnTravel.route}
            issues={issuesOf(returnTravel).filter(isAboutStations)}
            allowsMiddleStations={outbound.kind !== 'international'}
            onChange={(route) => change((latest, terms) => withStations(latest, 'back', route, terms.tariff))}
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
                purchase={purchase}
                issuesOf={(travel) => issuesOf(travel).filter((issue) => !isAboutStations(issue))}
                onChange={change}
              />
            </Suspense>
            <TravelConditions purchase={purchase} onChange={change} />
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
