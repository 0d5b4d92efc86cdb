import type { Answer } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { timeOnDay } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { TravelDateField } from '#design/calendar/travel-date-field';
import { useOpening } from '#design/feedback/opening';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { Icon } from '#design/icons/icon';
import { PassengerSummary } from '#journey/passengers/summary/passenger-summary';
import { controlId, isAboutStations, type NextStep, stepFor, takeStep } from '#search/form-parts/next-step';
import { searchIssues } from '#search/form-parts/search-issues';
import { startSearch } from '#search/form-parts/start-search';
import { TravelConditions } from '#search/form-parts/travel-conditions';
import { TravelIssues } from '#search/form-parts/travel-issues';
import { HeldTicketLine } from '#season/reservation/held-ticket-line';
import { changeTravel, withParty, withTravelTime } from '#travel/basket';
import { type BasketStore, useCurrentBasket } from '#travel/basket-store';
import { searchDays } from '#travel/search/search-days';
import { exchangeTitle } from '#travel/texts/exchange-title';
import { luggageIcon, luggageText } from '#travel/texts/luggage-texts';
import type { Travel, TravelRoute } from '#travel/travel';
import { travelDefaults } from '#travel/travel-defaults';
import type { Issue } from '#travel/validation/issue';
import { type ExchangeAim, withOtherRoute } from './exchange-basket';
import styles from './exchange-form-screen.module.css';
import { ExchangeStations } from './exchange-stations';

interface Props {
  basket: BasketStore;
  aim: ExchangeAim;
  answer: Answer<never>;
}

/** Where the journey is put together that takes the place of another. */
export function ExchangeFormScreen({ basket: store, aim, answer }: Props) {
  const minute = useCurrentMinute();
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const [basket, change] = useCurrentBasket(store, minute);
  const { outbound } = basket.journey;
  const issues = searchIssues(outbound, minute);
  const step = nextStep(outbound, issues);
  const luggage = luggageText(outbound);
  const days = searchDays(outbound, minute);

  const changeRoute = (route: TravelRoute) =>
    change((latest, { tariff }) =>
      changeTravel(latest, 'there', (travel) => withOtherRoute(travel, route, travelDefaults(tariff, route))),
    );
  const { open: search } = useOpening(async () => {
    // The results begin with what the form has worked out by now.
    change((latest) => latest);
    await startSearch(store);
  });

  return (
    <Page
      title={exchangeTitle(basket)}
      onBack={() => answer()}
      footer={
        <ActionBar>
          {!isPausing && (
            <Button
              missing={step && { text: t(step.text), leadThere: () => takeStep(step, 'exchange') }}
              onPress={search}
            >
              {t('searchConnection')}
            </Button>
          )}
        </ActionBar>
      }
    >
      <div>
        <ExchangeStations
          aim={aim}
          route={outbound.route}
          isAbroad={outbound.kind === 'international'}
          onChange={changeRoute}
        />
        <TravelIssues issues={issues.filter(isAboutStations)} />
      </div>
      <TravelDateField
        id={() => controlId('day', 'exchange')}
        firstDate={outbound.departure}
        firstSelectableDay={timeOnDay(days.first)}
        lastSelectableDay={timeOnDay(days.last)}
        withTime
        onDatesChanged={(day) => change((latest) => withTravelTime(latest, 'there', day))}
      />
      <div>
        {outbound.kind === 'reservationOnly' ? (
          <HeldTicketLine travel={outbound} />
        ) : (
          <PassengerSummary
            id={controlId('passengers', 'exchange')}
            travel={outbound}
            onChange={(party) => change((latest) => withParty(latest, 'there', party))}
          />
        )}
        <TravelIssues issues={issues.filter((issue) => !isAboutStations(issue))} />
        {luggage && (
          <p className={styles.luggage}>
            <Icon name={luggageIcon(outbound)} />
            {luggage}
          </p>
        )}
      </div>
      <TravelConditions basket={basket} onChange={change} />
    </Page>
  );
}

/** What is still missing for the search. By way of what the journey leads can't be chosen, only where it ends. */
function nextStep(travel: Travel, issues: readonly Issue[]): Omit<NextStep, 'way'> | undefined {
  if (!travel.route.toStation) return { field: 'toStation', text: 'selectEndStation' };
  const step = stepFor(travel, issues);
  return step?.field === 'viaStations' ? { field: 'toStation', text: 'chooseOtherStation' } : step;
}
