import { useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { eventBusFire } from '#core/event-bus';
import { type Answer, openScreen } from '#core/navigation/screens';
import { useConfiguration } from '#core/operator/remote-configuration';
import { sessionStatus, useSession } from '#core/session/session-store';
import { t, translatePlural } from '#core/texts/translations';
import { formatWeekdayDayMonth } from '#core/time/date-texts';
import { Button, type Missing } from '#design/button';
import { MessageBox } from '#design/feedback/message-box';
import { showNotice } from '#design/feedback/notices';
import { tellFailure } from '#design/feedback/tell-failure';
import { ActionBar } from '#design/frame/action-bar';
import { Page } from '#design/frame/page';
import { pointOut } from '#design/frame/point-out';
import { PassengerSummary } from '#journey/passengers/summary/passenger-summary';
import type { Connection } from '#records/connections/connection';
import { missingText } from '#seatmap/choice/missing-text';
import { lacksBikePlace, placesNeeded } from '#seatmap/choice/seat-choice';
import { useSeatMap } from '#seatmap/seat-map-of';
import { TrainPlaces } from '#seatmap/train-place/train-places';
import { placesTypes } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { changeTravel, travelOn, type Way, withParty } from '#travel/basket';
import type { BasketStore } from '#travel/basket-store';
import { withConnection } from '#travel/change-travel';
import { withSeatsOn } from '#travel/composition/bikes';
import { isFull } from '#travel/pricing/seat-line';
import { arePicked, ownSeats } from '#travel/seats/party-seats';
import { trainWithoutPlace } from '#travel/seats/train-seats';
import { analyticsTravel } from '#travel/texts/analytics-travel';
import { newDiscounts } from '#travel/texts/passenger-texts';
import type { Travel } from '#travel/travel';
import { saleBlocks } from '#travel/validation/sale-blocks';
import { validateTravel } from '#travel/validation/validate-travel';
import { AdditionalTickets } from './additional-tickets';
import { changeSeats } from './change-seats';
import { useComposition } from './composition';
import styles from './composition-screen.module.css';
import { fetchNoticesAhead } from './confirm-trains';
import { JourneySummary } from './journey-summary';
import { Messages } from './messages';
import { chosenParts, type NextStep, nextStep } from './next-step';
import { OtherWay } from './other-way';
import { logInAndPay, payComposed } from './pay-composed';
import { changeClass } from './prices/change-class';
import { PriceChoices } from './prices/price-choices';
import { PriceSoFar } from './prices/price-so-far';
import { SeatWish } from './seat-wish';
import { seatWishes } from './seat-wishes';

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
  const isRefused = typeof price === 'object' && price.state === 'refused';
  const { journey } = basket;
  const isPausing = useConfiguration(({ tradeBreak }) => tradeBreak.active);
  const isSignedIn = useSession((session) => sessionStatus(session) === 'signedIn');
  const removedAccount = useSession(({ account }) => (account?.toRemove ? account.email : undefined));
  const [missingPlace, setMissingPlace] = useState<number>();
  const sections = {
    classes: useRef<HTMLDivElement>(null),
    wishes: useRef<HTMLDivElement>(null),
  };
  const party = useRef<HTMLButtonElement>(null);
  const seatMap = useSeatMap(travel);
  const wishes = seatWishes(composition, useRows(placesTypes));

  const isToldOf = useRef(false);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it tells of the opening, and of no change after it
  useEffect(() => {
    // Coming back from another screen isn't another opening.
    if (isToldOf.current) return;
    isToldOf.current = true;
    eventBusFire('AnalyticsSelectConnectionEvent', analyticsTravel(travel));
  }, []);

  const blocks = saleBlocks(journey, minute);
  const issues = validateTravel(travel, minute);
  const parts = chosenParts(journey, way, { lines, isWaiting: !isCurrent && !error }, minute);
  const step = nextStep({
    ...parts,
    isBlocked: blocks.length > 0,
    isFull: isFull(price),
    lacksPlace: parts.hasClass && missingPlace !== undefined,
    isPausing,
    isOnWayBack: way === 'back',
    isSignedIn,
  });
  const leadsBack = step === 'back' || step === 'chooseOtherTrain';
  const isReady = issues.length === 0 && isCurrent;

  useEffect(() => fetchNoticesAhead(journey), [journey]);

  const changeParty = (party: Travel) => {
    const discounts = newDiscounts(travel, party).join(', ');
    const text = t('discountChangedTo', { discounts });
    if (discounts) showNotice({ level: 'information', text, duration: 5_000, givesWay: true });
    change((latest) => withParty(latest, way, party));
  };
  // The way back lies on top of the way there.
  const openOtherWay = () =>
    way === 'back'
      ? answer()
      : openScreen<never>((leave) => (
          <CompositionScreen basket={store} way="back" answer={leave} toTrains={answer} />
        ));
  const goOn = async () => {
    switch (step) {
      case 'back':
        return answer();
      case 'chooseOtherTrain':
        change((latest) => changeTravel(latest, way, (current) => withConnection(current, undefined)));
        return toTrains();
      case 'choosePlaceThere':
      case 'choosePlaceBack':
        return openOtherWay();
      case 'logInToBuy':
        return logInAndPay(store, change);
      case 'summary':
        return payComposed(store, change);
      case 'changePlaceType':
      case 'changeClass':
      case 'selectPlace':
      case 'checkWhoTravels':
      case 'tradeBreak':
        return undefined;
    }
  };
  const leadTo = (part: HTMLElement | null) => part && pointOut(part);
  const openParty = () => party.current?.click();
  const missing: Partial<Record<NextStep, Missing>> = {
    changePlaceType: { text: t('changePlaceType'), leadThere: () => leadTo(sections.wishes.current) },
    changeClass: {
      text: t('changeClass'),
      leadThere: () => leadTo(sections.classes.current),
    },
    selectPlace: {
      text: selectPlaceText(travel),
      leadThere: () => leadTo(document.getElementById(`seats-${way}-${trainWithoutPlace(travel) ?? 0}`)),
    },
    checkWhoTravels: { text: t('checkWhoTravels'), leadThere: openParty },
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
                {missing[step]?.text ?? t(step)}
              </Button>
            </div>
          )}
        </ActionBar>
      }
    >
      <div className={styles.parts}>
        <JourneySummary composition={composition} />
        <OtherWay composition={composition} onOpen={openOtherWay} />
        {blocks.map((text) => (
          <MessageBox key={text} level="warning" text={text} />
        ))}
        {blocks.length === 0 && (
          <>
            <div ref={sections.classes} tabIndex={-1}>
              <PriceChoices
                composition={composition}
                onChoose={(chosen) => {
                  setMissingPlace(undefined);
                  void changeClass(composition, chosen);
                }}
              />
            </div>
            {parts.hasClass && (
              <>
                <TrainPlaces
                  id={`seats-${way}`}
                  journey={journey}
                  travel={travel}
                  exchanged={basket.exchanged}
                  connection={connection}
                  map={seatMap}
                  wishes={
                    wishes && (
                      <div ref={sections.wishes} tabIndex={-1}>
                        <SeatWish
                          composition={composition}
                          wishes={wishes}
                          missing={missingPlace}
                          onMissing={setMissingPlace}
                        />
                      </div>
                    )
                  }
                  isWishTold={wishes && wishes.chosen !== undefined}
                  onChoose={(train, seats) => {
                    setMissingPlace(undefined);
                    // The map has asked about bicycles that stay behind.
                    const known = arePicked(seats) ? (['bikesTakenOut'] as const) : [];
                    changeSeats(composition, (latest) => withSeatsOn(latest, train, seats), known);
                  }}
                />
                <AdditionalTickets composition={composition} />
              </>
            )}
            {travel.kind === 'reservationOnly' ? (
              !isRefused && <MessageBox level="information" text={t('validWithSeasonTicket')} />
            ) : (
              <PassengerSummary ref={party} travel={travel} onChange={changeParty} />
            )}
            <Messages composition={composition} issues={issues} onPassengers={openParty} />
          </>
        )}
      </div>
    </Page>
  );
}

/** With several trains it tells on which one a seat or, for the night, a compartment is missing. */
function selectPlaceText(travel: Travel): string {
  const train = trainWithoutPlace(travel) ?? 0;
  const wanted = placesNeeded(travel);
  const choice = { seats: ownSeats(travel.seatPreferences[train]) };
  if (lacksBikePlace(choice, wanted)) return missingText(choice, wanted);
  const isSeat = arePicked(choice.seats);
  if (travel.seatPreferences.length > 1) {
    return t(isSeat ? 'selectSeatOnTrain' : 'selectCompartmentOnTrain', { train: train + 1 });
  }
  return isSeat ? translatePlural('selectForAllPassengers.seats', wanted.seats) : t('chooseCompartment');
}
