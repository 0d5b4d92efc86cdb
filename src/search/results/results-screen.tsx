import { useEffect, useRef } from 'react';
import { openRoom } from '#core/navigation/rooms';
import type { Answer } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { now, type VxcDateTime } from '#core/time/warsaw-time';
import { Button } from '#design/button';
import { showNotice, useNoticesAbout } from '#design/feedback/notices';
import { ActionBar } from '#design/frame/action-bar';
import { bringIntoView } from '#design/frame/bring-into-view';
import { Page } from '#design/frame/page';
import type { Connection } from '#records/connections/connection';
import { wayText } from '#search/route/way-text';
import {
  changeTravel,
  outboundWith,
  type ShownTrains,
  travelOn,
  type Way,
  withOwnFilter,
  withParty,
  withShownTrains,
  withTravelTime,
} from '#travel/basket';
import { type BasketStore, type ChangeBasket, useBasket } from '#travel/basket-store';
import { withConnection } from '#travel/change-travel';
import { canShareTicket, travelsOf } from '#travel/journey';
import { insistOnPrices } from '#travel/pricing/connection-prices';
import type { FacilityFilter } from '#travel/search/facility-filter';
import { searchDays } from '#travel/search/search-days';
import { exchangeTitle } from '#travel/texts/exchange-title';
import { partyText } from '#travel/texts/passenger-texts';
import { forgetForced } from '#travel/texts/tell-forced';
import type { Travel } from '#travel/travel';
import { Announcements } from './announcements';
import { AskedLine } from './asked-line';
import { asListed, hasLeft, missingWay, wayOn } from './chosen-trains';
import { DirectionResults } from './direction-results';
import { type DirectionSearch, useDirectionSearch } from './found/direction-search';
import { refreshResults } from './found/refresh-results';
import { useWayToComposition } from './way-to-composition';

interface Props {
  basket: BasketStore;
  answer: Answer<never>;
}

/** Where the trains of a journey are chosen: one there and, if wanted, one back. */
export function ResultsScreen({ basket: store, answer }: Props) {
  const minute = useCurrentMinute();
  const [basket, change] = useBasket(store);
  const { journey, sharesTicket, shownTrains } = basket;
  const { outbound } = journey;
  const returnTravel = travelOn(journey, 'back');
  const isOnlySeat = outbound.kind === 'reservationOnly';
  const showing = (way: Way) => ({
    shown: shownTrains[way],
    onShow: (shown: ShownTrains) => change((latest) => withShownTrains(latest, way, shown)),
  });
  const there = useDirectionSearch(outbound, showing('there'));
  const back = useDirectionSearch(returnTravel ?? outbound, {
    ...showing('back'),
    earliest: outbound.connection?.arrival,
    isAsked: returnTravel !== undefined,
  });
  useListedChoice('there', there, change);
  useListedChoice('back', back, change);
  useNoticesAbout(
    travelsOf(journey)
      .map(({ departure }) => departure.toPlainDate())
      .join(),
  );
  const parts = { there: useRef<HTMLElement>(null), back: useRef<HTMLElement>(null) };
  const pausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);

  const changePassengers = async (way: Way, travel: Travel) => {
    const party = await openRoom('PassengersScreen', { travel });
    if (!party) return;
    change((latest) => withParty(latest, way, party));
    insistOnPrices(store.getState());
  };
  const compose = useWayToComposition(store);
  const choose = (way: Way, connection: Connection) => {
    if (hasLeft(connection, now())) {
      searchAnew();
      return;
    }
    forgetForced();
    change((latest) => changeTravel(latest, way, (travel) => withConnection(travel, connection)));
    insistOnPrices(store.getState());
    if (!returnTravel) void goOn();
    else if (way === 'there') leadTo(parts.back.current);
  };
  /** To the way whose train is still to be chosen, or on to classes and seats. */
  const goOn = async () => {
    const next = wayOn(store.getState().journey, now());
    if (next === 'newSearch') searchAnew();
    else if (next !== 'composition') leadTo(parts[next].current);
    else if (!pausing) await compose();
  };
  const changesOf = (way: Way) => ({
    onDepartureChange: (departure: VxcDateTime) => change((latest) => withTravelTime(latest, way, departure)),
    onFilterChange: (filter: FacilityFilter) => change((latest) => withOwnFilter(latest, way, filter)),
    onChoose: (connection: Connection) => choose(way, connection),
  });

  const missing = missingWay(journey);
  const isBegun = travelsOf(journey).some(({ connection }) => connection);
  return (
    <Page
      title={
        <AskedLine onPress={answer}>
          {journey.outbound.isExchange && <small>{exchangeTitle(basket)} </small>}
          {wayText(outbound.route)}
        </AskedLine>
      }
      subtitle={
        <AskedLine onPress={isOnlySeat ? undefined : () => changePassengers('there', outbound)}>
          {partyText(outbound)}
        </AskedLine>
      }
      isAlignedLeft
      onBack={answer}
      onRefresh={refreshResults}
      footer={
        (isBegun || pausing) && (
          <ActionBar>
            <Button
              isDisabled={pausing}
              disabledText={t('tradeBreak')}
              missing={!pausing && missing && { text: t(missingTexts[missing]), leadThere: goOn }}
              onPress={goOn}
            >
              {t('selectClassAndPlace')}
            </Button>
          </ActionBar>
        )
      }
    >
      <DirectionResults
        direction={returnTravel ? 'there' : 'only'}
        travel={outbound}
        search={there}
        firstDay={searchDays(outbound, minute).first}
        part={parts.there}
        {...changesOf('there')}
      >
        <Announcements travels={travelsOf(journey)} />
      </DirectionResults>
      {returnTravel && (
        <DirectionResults
          direction="back"
          travel={returnTravel}
          search={back}
          firstDay={(outbound.connection?.arrival ?? outbound.departure).toPlainDate()}
          outbound={outbound.connection}
          pricedWith={outboundWith(basket, 'back')}
          part={parts.back}
          heading={
            <header>
              <h2>
                <AskedLine onPress={answer}>{wayText(returnTravel.route)}</AskedLine>
              </h2>
              {!(sharesTicket && canShareTicket(journey)) && (
                <AskedLine onPress={() => changePassengers('back', returnTravel)}>
                  {partyText(returnTravel)}
                </AskedLine>
              )}
            </header>
          }
          {...changesOf('back')}
        />
      )}
      {there.results.length + back.results.length > 0 && (
        <Button variant="quiet" onPress={refreshResults}>
          {t('refreshResults')}
        </Button>
      )}
    </Page>
  );
}

/** Brings the chosen train in line with each new answer. */
function useListedChoice(way: Way, { isAnswered, results }: DirectionSearch, change: ChangeBasket): void {
  useEffect(() => {
    if (isAnswered) change((latest) => changeTravel(latest, way, (travel) => asListed(travel, results)));
  }, [way, isAnswered, results, change]);
}

/** The list keeps a train that leaves while it is read, so that none moves under the finger. */
function searchAnew(): void {
  showNotice({ level: 'warning', text: t('trainHasLeft'), duration: 6_000 });
  void refreshResults();
}

const missingTexts = { there: 'selectTravelThere', back: 'selectTravelBack' } as const;

function leadTo(part: HTMLElement | null): void {
  if (part) bringIntoView(part);
}
