import { Suspense, useEffect, useState } from 'react';
import { errorText } from '#core/gateway/error-text';
import { room } from '#core/navigation/room';
import { fetchRoom, openRoom } from '#core/navigation/rooms';
import { goTo } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { TravelDateField } from '#design/calendar/travel-date-field';
import { ExpandSwitch } from '#design/choices/expand-switch';
import { announce } from '#design/feedback/announce';
import { MessageBox } from '#design/feedback/message-box';
import { useOpening } from '#design/feedback/opening';
import { BottomBar } from '#design/frame/bottom-bar';
import { Page } from '#design/frame/page';
import { untilFilesInReach } from '#platform/app-files';
import { newBasket, travelOn, withDates, withParty, withReturn, withStations } from '#travel/basket';
import { beginBasket, useCurrentBasket } from '#travel/basket-store';
import { currentBasket, type SaleTerms } from '#travel/settle';
import { useTariff } from '#travel/tariff';
import { hasStations, type Travel, type TravelRoute } from '#travel/travel';
import { travelDefaults } from '#travel/travel-defaults';
import { CurrentTickets } from '#wallet/current/current-tickets';
import styles from './buy-page.module.css';
import { clearForm, isBegun, replaceBasket } from './form/clear-form';
import { JourneyKind } from './form/journey-kind';
import { useMissingTerms } from './form/missing-terms';
import { isAboutStations, nextStep, takeStep } from './form/next-step';
import { SearchDirection } from './form/search-direction';
import { needsOtherPassengers, searchIssues, withWishesInView } from './form/search-issues';
import { WayBack } from './form/way-back';
import { wayText } from './route/way-text';
import { useTimeZoneWarning } from './time-zone-warning';
import { useUpdateOffer } from './use-update-offer';

const FeatureTiles = room('FeatureTiles', () => import('./feature-tiles'));
const InspirationSection = room('InspirationSection', () => import('./inspirations/inspiration-section'));
const SearchTickets = room('SearchTickets', () => import('./form/search-tickets'));
const TravelConditions = room('TravelConditions', () => import('./form/travel-conditions'));
const loadSearch = () => import('./form/start-search');

/** What is put together here. It outlives the page, so that a look at the account costs nothing. */
const basketStore = beginBasket();

/** Opens the form with a travel, ready to look for its trains. The text tells that it took the place of what was begun there. */
export function openForm(outbound: Travel, terms: SaleTerms, text: string): void {
  const basket = withWishesInView({
    ...newBasket(outbound.departure),
    journey: { kind: 'oneWay', outbound },
  });
  goTo('/buy');
  const isInUse = isBegun(currentBasket(basketStore.getState(), terms), terms);
  if (isInUse) replaceBasket(basketStore, basket, text);
  else basketStore.setState(basket, true);
}

/** How long the form has the phone to itself, in milliseconds. */
const afterForm = 1000;

async function fetchWhatFollows(): Promise<void> {
  await untilFilesInReach();
  for (const name of [
    'ResultsScreen',
    'PassengersScreen',
    'MenuScreen',
    'WalletPage',
    'TicketScreen',
  ] as const)
    fetchRoom(name);
  for (const fetch of [SearchTickets.fetch, TravelConditions.fetch, loadSearch])
    fetch().catch(() => undefined);
}

/** Where buying begins: with the search for a connection. */
export function BuyPage() {
  useTimeZoneWarning();
  useUpdateOffer();
  useEffect(() => {
    const timer = setTimeout(fetchWhatFollows, afterForm);
    return () => clearTimeout(timer);
  }, []);

  const minute = useCurrentMinute();
  const tariff = useTariff();
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const [basket, change] = useCurrentBasket(basketStore, minute);
  const { journey } = basket;
  const { outbound } = journey;
  const returnTravel = travelOn(journey, 'back');

  const changeKind = (isReturn: boolean) => {
    change((latest) => withReturn(latest, isReturn));
    announce(t(isReturn ? 'sReturningSelected' : 'sOneWaySelected'));
  };
  const changeDates = (there: VxcDateTime, back: VxcDateTime | undefined) =>
    change((latest) => withDates(latest, { there, back }), ['trainBackLost']);

  const { isWaiting, problem } = useMissingTerms(journey, tariff);
  const changeStations = async (route: TravelRoute) => {
    change((latest, terms) => withStations(latest, 'there', route, terms.tariff));
    const travel = basketStore.getState().journey.outbound;
    if (!needsOtherPassengers(travel, minute, travelDefaults(tariff, route))) return;
    const party = await openRoom('PassengersScreen', { travel });
    if (party) change((latest) => withParty(latest, 'there', party));
  };
  const { open: search } = useOpening(async () => {
    const { startSearch } = await loadSearch();
    // The results begin with what the form has worked out by now.
    change((latest) => latest);
    await startSearch(basketStore);
    change(withWishesInView);
  });

  const issuesOf = (travel: Travel) => (isWaiting ? [] : searchIssues(travel, minute));
  const step = nextStep(basket, issuesOf);
  const wayBack = hasStations(outbound) ? returnTravel : undefined;
  const stationIssuesBack = wayBack ? issuesOf(wayBack).filter(isAboutStations) : [];
  const [unfoldsWayBack, setUnfoldsWayBack] = useState(false);
  const showsWayBack =
    unfoldsWayBack || stationIssuesBack.length > 0 || (wayBack !== undefined && !hasStations(wayBack));

  return (
    <Page
      title={t('whereDoYouWantToGo')}
      action={
        <Button
          variant="quiet"
          isDisabled={!isBegun(basket, { tariff, now: minute })}
          onPress={() => clearForm(basketStore)}
        >
          {t('clear')}
        </Button>
      }
      footer={
        <BottomBar>
          {!isPausing && (
            <Button
              missing={step && { text: t(step.text), leadThere: () => takeStep(step, step.way) }}
              isPending={isWaiting && !step}
              onPress={search}
            >
              {t('searchConnection')}
            </Button>
          )}
        </BottomBar>
      }
    >
      <CurrentTickets />
      <div className={styles.form}>
        {problem && (
          <div role="alert">
            <MessageBox level="error" text={errorText(problem)} />
          </div>
        )}
        <SearchDirection
          id="there"
          label={t(returnTravel ? 'sSelectStationsContainerTravelThere' : 'sSelectStationsContainer')}
          route={outbound.route}
          issues={issuesOf(outbound).filter(isAboutStations)}
          onChange={changeStations}
        />
        <JourneyKind isReturn={Boolean(returnTravel)} onChange={changeKind} />
        <TravelDateField
          id="day"
          firstDate={outbound.departure}
          secondDate={returnTravel?.departure}
          withTime
          onDatesChanged={changeDates}
        >
          {wayBack && (
            <ExpandSwitch isExpanded={showsWayBack} onChange={setUnfoldsWayBack}>
              {`${t('tripBack')}: ${wayText(wayBack.route)}`}
            </ExpandSwitch>
          )}
        </TravelDateField>
        {wayBack && showsWayBack && (
          <WayBack basket={basket} travel={wayBack} issues={stationIssuesBack} onChange={change} />
        )}
        {hasStations(outbound) && (
          <Suspense>
            <SearchTickets
              basket={basket}
              issuesOf={(travel) => issuesOf(travel).filter((issue) => !isAboutStations(issue))}
              onChange={change}
            />
            <TravelConditions basket={basket} onChange={change} />
          </Suspense>
        )}
      </div>
      {!hasStations(outbound) && (
        <Suspense>
          <FeatureTiles />
          <InspirationSection />
        </Suspense>
      )}
    </Page>
  );
}
