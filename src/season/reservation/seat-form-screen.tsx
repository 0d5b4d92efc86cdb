import type { Answer } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { timeOnDay } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { useOpening } from '#design/feedback/opening';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { formView } from '#search/form-parts/form-view';
import { JourneyDates } from '#search/form-parts/journey-dates';
import { controlId, isAboutStations, takeStep } from '#search/form-parts/next-step';
import { SearchDirection } from '#search/form-parts/search-direction';
import { searchIssues, withWishesInView } from '#search/form-parts/search-issues';
import { startSearch } from '#search/form-parts/start-search';
import { TravelConditions } from '#search/form-parts/travel-conditions';
import { TravelIssues } from '#search/form-parts/travel-issues';
import { travelOn, type Way, withStations } from '#travel/basket';
import { type BasketStore, useCurrentBasket } from '#travel/basket-store';
import { travelsOf } from '#travel/journey';
import { searchDays } from '#travel/search/search-days';
import type { Travel, TravelRoute } from '#travel/travel';
import { HeldTicketLine } from './held-ticket-line';

interface Props {
  /** Its journey is for a seat only. */
  basket: BasketStore;
  answer: Answer<never>;
}

const atHome = { metastations: false, foreign: false };

/** Where the holder of a season ticket looks for a train to reserve a seat on. All that follows from the ticket is chosen already. */
export function SeatFormScreen({ basket: store, answer }: Props) {
  const minute = useCurrentMinute();
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const [basket, change] = useCurrentBasket(store, minute);
  const { journey } = basket;
  const { outbound } = journey;
  const returnTravel = travelOn(journey, 'back');
  const issuesOf = (travel: Travel) => searchIssues(travel, minute);
  const { step, wayBack, asksForWayBack, stationIssues } = formView(basket, issuesOf);
  const days = searchDays(outbound, minute);
  const holdsBothWays =
    outbound.kind === 'reservationOnly' && outbound.seasonTicket.relation !== 'oneDirection';

  const { open: search } = useOpening(async () => {
    // The results begin with what the form has worked out by now.
    change((latest) => latest);
    await startSearch(store);
    change(withWishesInView);
  });
  const drawStations = (way: Way, { route }: Travel, label: string) => (
    <SearchDirection
      id={`seat-${way}`}
      label={label}
      route={route}
      kinds={atHome}
      allowsMiddleStations={false}
      canBeSwapped={holdsBothWays}
      issues={stationIssues[way]}
      onChange={(changed: TravelRoute) =>
        change((latest, { tariff }) => withStations(latest, way, changed, tariff))
      }
    />
  );

  return (
    <Page
      title={t('seasonBuyReservation')}
      onClose={() => answer()}
      footer={
        <ActionBar>
          {!isPausing && (
            <Button
              missing={step && { text: t(step.text), leadThere: () => takeStep(step, `seat-${step.way}`) }}
              onPress={search}
            >
              {t('searchConnection')}
            </Button>
          )}
        </ActionBar>
      }
    >
      {drawStations(
        'there',
        outbound,
        t(returnTravel ? 'sSelectStationsContainerTravelThere' : 'sSelectStationsContainer'),
      )}
      <JourneyDates
        basket={basket}
        onChange={change}
        idOf={(way) => controlId('day', `seat-${way}`)}
        canReturn={holdsBothWays}
        firstDay={timeOnDay(days.first)}
        lastDay={timeOnDay(days.last)}
        wayBack={wayBack}
        asksForWayBack={asksForWayBack}
      >
        {wayBack && drawStations('back', wayBack, t('sSelectStationsContainerTravelBack'))}
      </JourneyDates>
      <div>
        <HeldTicketLine travel={outbound} />
        <TravelIssues
          issues={travelsOf(journey)
            .flatMap(issuesOf)
            .filter((issue) => !isAboutStations(issue))}
        />
      </div>
      <TravelConditions basket={basket} onChange={change} />
    </Page>
  );
}
