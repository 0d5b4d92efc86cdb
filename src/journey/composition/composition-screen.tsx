import { useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { eventBusFire } from '#core/event-bus';
import { takeRoad } from '#core/navigation/roads';
import { openRoom } from '#core/navigation/rooms';
import { type Answer, openScreen } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { session, sessionStatus, useSession } from '#core/session/session-store';
import { t } from '#core/texts/translations';
import { formatWeekdayDayMonth } from '#core/time/date-texts';
import { now } from '#core/time/warsaw-time';
import { Button, type Missing } from '#design/button';
import { MessageBox } from '#design/feedback/message-box';
import { showNotice } from '#design/feedback/notices';
import { tellFailure } from '#design/feedback/tell-failure';
import { ActionBar } from '#design/frame/action-bar';
import { bringIntoView } from '#design/frame/bring-into-view';
import { Page } from '#design/frame/page';
import { PassengerSummary } from '#journey/passengers/summary/passenger-summary';
import type { Connection } from '#records/connections/connection';
import { isSoldOut } from '#records/price-line';
import { missingText } from '#seatmap/missing-text';
import { lacksBikePlace, placesNeeded } from '#seatmap/seat-choice';
import { useSeatMap } from '#seatmap/seat-map-of';
import { TrainPlaces } from '#seatmap/train-place/train-places';
import { changeTravel, newBasket, travelOn, type Way, withParty } from '#travel/basket';
import type { BasketStore } from '#travel/basket-store';
import { withConnection } from '#travel/change-travel';
import { withSeatsOn } from '#travel/composition/additional-tickets';
import { withMissingNames } from '#travel/composition/fill-names';
import { hasFareForBothWays } from '#travel/journey';
import { chosenLines } from '#travel/pricing/connection-prices';
import { ticketLines } from '#travel/pricing/price-so-far';
import { ownSeats } from '#travel/seats/party-seats';
import { trainWithoutPlace } from '#travel/seats/train-seats';
import { analyticsTravel } from '#travel/texts/analytics-travel';
import { newDiscounts } from '#travel/texts/passenger-texts';
import { forgetForced, tellForced } from '#travel/texts/tell-forced';
import type { Travel } from '#travel/travel';
import { saleBlocks } from '#travel/validation/sale-blocks';
import { validateTravel } from '#travel/validation/validate-travel';
import { AdditionalTickets } from './additional-tickets';
import { changeClass } from './change-class';
import { changeSeats } from './change-seats';
import { useComposition } from './composition';
import styles from './composition-screen.module.css';
import { askAboutTrains, confirmTrains } from './confirm-trains';
import { JourneySummary } from './journey-summary';
import { Messages } from './messages';
import { type NextStep, nextStep } from './next-step';
import { PriceChoices } from './price-choices';
import { PriceSoFar } from './price-so-far';
import { SeatWish } from './seat-wish';

interface Props {
  basket: BasketStore;
  way?: Way;
  answer: Answer<never>;
  /** Leads back to the trains, by default as `answer` does. */
  toTrains?: Answer<never>;
}

/** How the traveller wants to travel on one way: in which class, on what kind of place, and with what. */
export function CompositionScreen({ basket, way = 'there', answer, toTrains = answer }: Props) {
  const connection = useStore(basket, ({ journey }) => travelOn(journey, way)?.connection);
  // A train can be lost by what was changed elsewhere: the results then say so.
  useEffect(() => {
    if (!connection) answer();
  }, [connection, answer]);
  return (
    connection && (
      <Composing basket={basket} way={way} connection={connection} answer={answer} toTrains={toTrains} />
    )
  );
}

interface ComposingProps extends Required<Props> {
  connection: Connection;
}

function Composing({ basket: store, way, connection, answer, toTrains }: ComposingProps) {
  const composition = useComposition(store, way, connection);
  const { basket, travel, price, lines, minute, change, isCurrent, error } = composition;
  const { journey } = basket;
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const isSignedIn = useSession((session) => sessionStatus(session) === 'signedIn');
  const removedAccount = useSession(({ account }) => (account?.toRemove ? account.email : undefined));
  const [missingPlace, setMissingPlace] = useState<number>();
  const parts = {
    classes: useRef<HTMLDivElement>(null),
    wishes: useRef<HTMLDivElement>(null),
    trains: useRef<HTMLDivElement>(null),
  };
  const seatMap = useSeatMap(travel);

  // biome-ignore lint/correctness/useExhaustiveDependencies: it tells of the opening, and of no change after it
  useEffect(() => eventBusFire('AnalyticsSelectConnectionEvent', analyticsTravel(travel)), []);

  const blocks = saleBlocks(journey, minute);
  const issues = validateTravel(travel, minute);
  // While its price is on its way, a choice stays one, and the main button rests.
  const choiceOn = (on: Way) =>
    lines[on] ?? (isCurrent || error ? undefined : travelOn(journey, on)?.priceLine);
  const choice = choiceOn(way);
  const otherWay = way === 'there' ? 'back' : 'there';
  const other = travelOn(journey, otherWay);
  // What was chosen there can be lost while the way back is composed, and one person more may lack a seat on both ways.
  const lacksClass = !choiceOn(otherWay) && (way === 'there' || !hasFareForBothWays(journey));
  const step = nextStep({
    isBlocked: blocks.length > 0,
    isFull: typeof price === 'object' && price.state === 'loaded' && price.lines.every(isSoldOut),
    lacksPlace: choice !== undefined && missingPlace !== undefined,
    isPausing,
    hasClass: choice !== undefined,
    lacksSeat: trainWithoutPlace(travel) !== undefined,
    hasOpenOtherWay: other !== undefined && (lacksClass || trainWithoutPlace(other) !== undefined),
    isOnWayBack: way === 'back',
    isSignedIn,
  });
  const leadsBack = step === 'back' || step === 'chooseOtherTrain';
  const isReady = issues.length === 0 && isCurrent;

  useEffect(() => askAboutTrains(journey), [journey]);

  const changeParty = (party: Travel) => {
    const discounts = newDiscounts(travel, party).join(', ');
    const text = t('discountChangedTo', { discounts });
    if (discounts) showNotice({ level: 'information', text, duration: 5_000, givesWay: true });
    tellForced(change((latest) => withParty(latest, way, party)));
  };
  /** Whoever has logged in only now has a name since then, but nothing may be for sale any more. */
  const finish = async (): Promise<void> => {
    const { firstName = '', lastName = '', toRemove } = session().account ?? {};
    const isBlocked = saleBlocks(store.getState().journey, now()).length > 0;
    if (toRemove || isBlocked || useConfiguration.getState().tradeBreak.active) return;
    change((latest) => withMissingNames(latest, { firstName, lastName }));
    if (!(await confirmTrains(store.getState().journey))) return;
    forgetForced();
    const { journey, exchanged } = store.getState();
    const chosen = await chosenLines(store.getState());
    if (ticketLines(journey, chosen).includes(undefined)) return;
    const beginAnew = () => store.setState(newBasket(now()), true);
    const end = await takeRoad('buyJourney', journey, chosen, exchanged, beginAnew);
    if (end === 'signedOut') await logIn();
  };
  const logIn = async () => {
    if (await openRoom('LoginScreen', {})) await finish();
  };
  const goOn = async () => {
    switch (step) {
      case 'back':
      case 'choosePlaceThere':
        return answer();
      case 'chooseOtherTrain':
        change((latest) => changeTravel(latest, way, (current) => withConnection(current, undefined)));
        return toTrains();
      case 'choosePlaceBack':
        return openScreen<never>((leave) => (
          <CompositionScreen basket={store} way="back" answer={leave} toTrains={answer} />
        ));
      case 'logInToBuy':
        return logIn();
      case 'summary':
        return finish();
      case 'changePlaceType':
      case 'changeClass':
      case 'selectPlace':
      case 'tradeBreak':
        return undefined;
    }
  };
  const leadTo = (part: HTMLElement | null) => part && bringIntoView(part);
  const missing: Partial<Record<NextStep, Missing>> = {
    changePlaceType: { text: t('changePlaceType'), leadThere: () => leadTo(parts.wishes.current) },
    changeClass: {
      text: t('changeClass'),
      leadThere: () => leadTo(parts.classes.current),
    },
    selectPlace: {
      text: selectPlaceText(travel),
      leadThere: () => leadTo(parts.trains.current),
    },
  };

  return (
    <Page
      title={t(journey.kind === 'oneWay' ? 'yourTravel' : way === 'there' ? 'journeyThere' : 'journeyBack')}
      subtitle={formatWeekdayDayMonth(connection.departure)}
      onBack={() => answer()}
      footer={
        <ActionBar>
          {removedAccount && (step === 'summary' || step === 'logInToBuy') ? (
            <MessageBox level="warning" text={t('accountRemoved', { email: removedAccount })} />
          ) : (
            <div className={styles.foot}>
              <PriceSoFar composition={composition} />
              <Button
                isDisabled={step === 'tradeBreak' || (!leadsBack && !missing[step] && !isReady)}
                missing={missing[step]}
                onPress={() => goOn().catch(tellFailure)}
              >
                {t(step)}
              </Button>
            </div>
          )}
        </ActionBar>
      }
    >
      <div className={styles.parts}>
        <JourneySummary composition={composition} />
        {blocks.map((text) => (
          <MessageBox key={text} level="warning" text={text} />
        ))}
        {blocks.length === 0 && (
          <>
            <div ref={parts.classes} tabIndex={-1}>
              <PriceChoices
                composition={composition}
                onChoose={(chosen) => {
                  setMissingPlace(undefined);
                  void changeClass(composition, chosen);
                }}
              />
            </div>
            {choice && (
              <>
                {connection.legs.length > 1 && (
                  <div ref={parts.wishes} tabIndex={-1}>
                    <SeatWish composition={composition} missing={missingPlace} onMissing={setMissingPlace} />
                  </div>
                )}
                <div ref={parts.trains} tabIndex={-1}>
                  <TrainPlaces
                    id={`seats-${way}`}
                    journey={journey}
                    travel={travel}
                    connection={connection}
                    map={seatMap}
                    onChoose={(train, seats) => {
                      setMissingPlace(undefined);
                      changeSeats(composition, (latest) => withSeatsOn(latest, train, seats));
                    }}
                  />
                </div>
                <AdditionalTickets composition={composition} />
              </>
            )}
            <PassengerSummary id={`party-${way}`} travel={travel} onChange={changeParty} />
            <Messages
              composition={composition}
              issues={issues}
              onPassengers={() => document.getElementById(`party-${way}`)?.click()}
            />
          </>
        )}
      </div>
    </Page>
  );
}

/** With several trains it tells on which one something is missing. */
function selectPlaceText(travel: Travel): string {
  const train = trainWithoutPlace(travel) ?? 0;
  const wanted = placesNeeded(travel);
  const choice = { seats: ownSeats(travel.seatPreferences[train]) };
  if (lacksBikePlace(choice, wanted)) return missingText(choice, wanted);
  return travel.seatPreferences.length > 1 ? `${t('selectPlace')} ${train + 1}` : t('selectPlace');
}
