import { type ReactNode, type RefObject, Suspense, useLayoutEffect, useRef } from 'react';
import { errorText } from '#core/gateway/error-text';
import { room } from '#core/navigation/room';
import { useConfiguration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { Button } from '#design/button';
import { MessageBox } from '#design/feedback/message-box';
import { useOpening } from '#design/feedback/opening';
import { BottomBar } from '#design/frame/bottom-bar';
import { Page } from '#design/frame/page';
import { formView } from '#search/form-parts/form-view';
import { JourneyDates } from '#search/form-parts/journey-dates';
import { controlId, isAboutStations, takeStep } from '#search/form-parts/next-step';
import { SearchDirection } from '#search/form-parts/search-direction';
import { searchIssues, withWishesInView } from '#search/form-parts/search-issues';
import { travelOn } from '#travel/basket';
import { type BasketStore, useCurrentBasket } from '#travel/basket-store';
import { useTariff } from '#travel/tariff';
import { hasStations, type Travel } from '#travel/travel';
import { chooseStations } from './choose-stations';
import { clearForm, isBegun } from './clear-form';
import { useMissingTerms } from './missing-terms';
import styles from './search-form.module.css';

const WayBack = room('WayBack', () => import('./way-back'));
const SearchTickets = room('SearchTickets', () => import('./search-tickets'));
const TravelConditions = room('TravelConditions', () => import('#search/form-parts/travel-conditions'));
const loadSearch = () => import('#search/form-parts/start-search');

/** Has the code fetched that the form needs once it is filled in. */
export function fetchRestOfForm(): void {
  for (const fetch of [WayBack.fetch, SearchTickets.fetch, TravelConditions.fetch, loadSearch])
    fetch().catch(() => undefined);
}

interface Props {
  basket: BasketStore;
  /** Stands above the form. */
  above?: ReactNode;
  /** Stands below it. */
  children?: ReactNode;
}

/** From where to where, when and who: all that a search for trains needs to know. */
export function SearchForm({ basket: store, above, children }: Props) {
  const minute = useCurrentMinute();
  const tariff = useTariff();
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const [basket, change] = useCurrentBasket(store, minute);
  const { journey } = basket;
  const { outbound } = journey;
  const returnTravel = travelOn(journey, 'back');

  const { open: search } = useOpening(async () => {
    const { startSearch } = await loadSearch();
    // The results begin with what the form has worked out by now.
    change((latest) => latest);
    await startSearch(store);
    // A purchase has emptied the form. `change` would fill it by the terms from before the search, which a login has read anew: then it
    // would count as begun.
    if (hasStations(store.getState().journey.outbound)) change(withWishesInView);
  });

  const { isWaiting, problem } = useMissingTerms(journey, tariff);
  const issuesOf = (travel: Travel) => (isWaiting ? [] : searchIssues(travel, minute));
  const { step, wayBack, asksForWayBack, stationIssues } = formView(basket, issuesOf);
  const form = useTopOnceEmptied(hasStations(outbound));

  return (
    <Page
      title={t('whereDoYouWantToGo')}
      action={
        <Button
          variant="quiet"
          isDisabled={!isBegun(basket, { tariff, now: minute })}
          onPress={() => clearForm(store)}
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
      {above}
      <div ref={form} className={styles.form}>
        {problem && (
          <div role="alert">
            <MessageBox level="error" text={errorText(problem)} />
          </div>
        )}
        <SearchDirection
          id="there"
          label={t(returnTravel ? 'sSelectStationsContainerTravelThere' : 'sSelectStationsContainer')}
          route={outbound.route}
          issues={stationIssues.there}
          onChange={(route) => chooseStations(store, change, route, tariff)}
        />
        <JourneyDates
          basket={basket}
          onChange={change}
          idOf={(way) => controlId('day', way)}
          wayBack={wayBack}
          asksForWayBack={asksForWayBack}
        >
          {wayBack && (
            <Suspense>
              <WayBack basket={basket} travel={wayBack} issues={stationIssues.back} onChange={change} />
            </Suspense>
          )}
        </JourneyDates>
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
      {children}
    </Page>
  );
}

/** Whoever comes back from a purchase, or clears the form, begins anew: at the top of the page. */
function useTopOnceEmptied(isFilled: boolean): RefObject<HTMLDivElement | null> {
  const form = useRef<HTMLDivElement>(null);
  const wasFilled = useRef(isFilled);
  useLayoutEffect(() => {
    if (wasFilled.current && !isFilled) form.current?.closest('main')?.scrollIntoView();
    wasFilled.current = isFilled;
  }, [isFilled]);
  return form;
}
