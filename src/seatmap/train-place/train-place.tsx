/*
 * Shows what holds on one train of a connection and offers the ways to change it. TrainPlace
 * returns one of several cards: plain rows without a choice, compartments for lying, a wish on one
 * of several trains, or map and wish together on an only train. Map and wish screen are awaited
 * like questions, and their answers go up through onChoose, as no choice is kept here. The small
 * components at the end draw the rows and buttons that the cards share.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { openScreen } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { ChosenCard } from '#design/cards/chosen-card';
import { LoadingDots } from '#design/feedback/loading-dots';
import { useKeptFocus } from '#design/frame/use-kept-focus';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import type { ConnectionLeg } from '#records/connections/connection';
import { isReplacementBus } from '#records/connections/replacement-bus';
import type { Ticket } from '#records/tickets/ticket';
import { placeKindCodes, placeTypeCodes } from '#records/trains/place';
import { chooseSeats, prepareSeatMap } from '#seatmap/choice/choose-seats';
import { heldSeatsOn } from '#seatmap/choice/held-seats';
import { placesNeeded } from '#seatmap/choice/seat-choice';
import type { SeatMap } from '#seatmap/seat-map-of';
import { SeatWishScreen } from '#seatmap/wish/seat-wish-screen';
import { placeLocations, placesTypes } from '#store/tables/reference-tables';
import { useRows } from '#store/use-rows';
import { compartmentsOn, placeKindOn } from '#travel/seats/compartments';
import { countOwnSeats, ownSeats } from '#travel/seats/party-seats';
import { choiceOnTrain, usualSeatOf } from '#travel/seats/train-seats';
import { forgetForced } from '#travel/texts/tell-forced';
import type { SeatPreference, Travel } from '#travel/travel';
import { type ChosenPlace, chosenPlaces, listOf, wishedLocations } from './chosen-place';
import styles from './train-place.module.css';

interface Props {
  travel: Travel;
  exchanged: readonly Ticket[];
  leg: ConnectionLeg;
  /** Its place in the connection. */
  train: number;
  map: SeatMap;
  /** How many travellers may bring a bicycle. */
  bicycles: number;
  /** Where the usual wishes stand above a direct train: whether one of them tells what holds. */
  isWishTold?: boolean | undefined;
  /**
   * Gets the whole new list for this train, not a change to it. A screen that is left without an
   * answer doesn't call it.
   */
  onChoose: (seats: readonly SeatPreference[]) => void;
}

const { bicycle, wheelchair } = placeTypeCodes;

/** Where the travellers sit or lie on one train, and the ways to choose that: on its map, or by a wish. */
export function TrainPlace({ travel, exchanged, leg, train, map, bicycles, isWishTold, onChoose }: Props) {
  const names = { types: useRows(placesTypes), locations: useRows(placeLocations) };
  const { passengers, priceLine } = travel;
  const seats = ownSeats(travel.seatPreferences[train]);
  const chosen = chosenPlaces(travel, train, leg, names);
  // Either 'map', 'wish' or nothing, where no choice was made; the buttons below depend on it.
  const choice = choiceOnTrain(travel, train);

  const { kind } = map;
  // Prepares the map before anyone opens it, as soon as its kind is known, and again for another
  // leg or kind.
  useEffect(() => {
    if (kind) prepareSeatMap({ leg, kind });
  }, [leg, kind]);

  // Opens the screen for wishes and waits for its answer. Without one, what held before stays as
  // it is.
  const openWish = async () => {
    forgetForced();
    const wished = await openScreen<readonly SeatPreference[]>((answer) => (
      <SeatWishScreen travel={travel} train={train} answer={answer} />
    ));
    if (wished) onChoose(wished);
  };
  // Goes back to the usual seat. The list gets one entry for each own seat, but with three of them
  // it is the same object three times, so an entry must not be changed in place.
  const giveUp = () => {
    const usual = usualSeatOf(travel, leg);
    onChoose(Array<SeatPreference>(countOwnSeats(passengers)).fill(usual));
  };
  // Opens the map and tells its answers apart: 'wish' leads on to the wish screen, a list of seats
  // is passed on, an empty list gives the choice up, and no answer changes nothing.
  const openMap = async () => {
    if (!kind) return;
    forgetForced();
    // Seats go in as picked only if they came from the map. After a wish it opens with none
    // picked, even though there are own seats.
    const picked = await chooseSeats({
      leg,
      kind,
      travelKind: travel.kind,
      travelClass: priceLine?.travelClass ?? 0,
      ...placesNeeded(travel),
      bicycles,
      held: heldSeatsOn(leg, exchanged),
      picked: choice === 'map' ? seats : [],
    });
    if (picked === 'wish') return openWish();
    // An empty array is truthy and so gets past the first check; its length then tells "no seats
    // any more" from "no answer".
    if (picked) return picked.length > 0 ? onChoose(picked) : giveUp();
  };

  // The preferences have one entry for each train, so their number tells how many trains there
  // are.
  const isOnlyTrain = travel.seatPreferences.length === 1;
  // With several trains these are chosen for the whole way.
  const isForWholeWay =
    !isOnlyTrain && seats.some(({ placeType }) => placeType === bicycle || placeType === wheelchair);
  // Returning here, before any button is made, keeps these rows from being changed on a single
  // train.
  if (isReplacementBus(leg) || isForWholeWay) {
    return <Card>{chosen.map(placeLine)}</Card>;
  }

  const placeKind = placeKindOn(leg, priceLine);
  if (placeKind !== placeKindCodes.seat) {
    // Only two ways of lying are told apart: whatever is neither seat nor bed gets the icon and
    // the text of a berth.
    const isBed = placeKind === placeKindCodes.bed;
    const icon = isBed ? 'bed' : 'bunk';
    // Where the train doesn't say what compartments it has, there is nothing to choose.
    if (compartmentsOn(leg, placeKind).length === 0) {
      const title = t(isBed ? 'sleeping' : 'berth');
      return <Card>{placeLine({ icon, title, detail: '' })}</Card>;
    }
    // Compartments are chosen by wish alone, so both buttons open the same screen; the first also
    // shows what was chosen.
    return (
      <Card>
        {choice ? (
          <ChangeButton places={chosen} onPress={openWish} />
        ) : (
          <WayButton icon={icon} onPress={openWish}>
            {t('chooseCompartment')}
          </WayButton>
        )}
      </Card>
    );
  }
  // On one of several trains the map isn't offered, only the wish. Until something is chosen, the
  // button bears the first row's title, so that one sees what holds anyway.
  if (!isOnlyTrain) {
    return (
      <Card>
        {choice ? (
          <ChangeButton places={chosen} onPress={openWish} />
        ) : (
          <WayButton icon={chosen[0]?.icon ?? 'seat'} onPress={openWish}>
            {chosen[0]?.title ?? t('anyPlace')}
          </WayButton>
        )}
      </Card>
    );
  }
  // The prop has three values: undefined where no usual wishes stand above, false where they do
  // but none tells what holds, true where one does. A mere check for truth would mix up the first
  // two.
  const hasWishes = isWishTold !== undefined;
  // Picked seats have a row of their own.
  const [wished] = choice === 'map' ? [] : chosen;
  // After a wish, with isWishTold undefined, the card has the button for the map if its kind is
  // known, the wish with a way to change it, and the way back to any place. With isWishTold true
  // the wish is already told above, so a button for other wishes stands in its place and the way
  // back is left out.
  return (
    <Card>
      {map.isAsking && (
        <p role="status">
          <LoadingDots /> {t('grmLoadingAvailability')}
        </p>
      )}
      {choice === 'map' && <ChangeButton places={chosen} onPress={openMap} />}
      {choice !== 'map' && map.kind && (
        <WayButton icon="carriage" onPress={openMap}>
          {t('grmSelectSeatButton')}
        </WayButton>
      )}
      {choice === 'wish' && !isWishTold ? (
        <ChangeButton places={chosen} onPress={openWish} />
      ) : (
        <WayButton
          icon={(!hasWishes && wished?.icon) || 'seat'}
          detail={hasWishes ? listOf(...wishedLocations(travel, train, leg, names)) : wished?.title}
          onPress={openWish}
        >
          {t(hasWishes ? 'otherSeatWishes' : 'selectSeatType')}
        </WayButton>
      )}
      {choice && !hasWishes && (
        <button type="button" onClick={giveUp}>
          {placeLine({ icon: 'x', title: t('anyPlace'), detail: '' })}
        </button>
      )}
    </Card>
  );
}

/** Another choice has other buttons: who has pressed one that is gone goes on with the next. */
function Card({ children }: { children: ReactNode }) {
  const card = useRef<HTMLDivElement>(null);
  return (
    <div ref={card} className={styles.card} {...useKeptFocus(card, 'button')}>
      {children}
    </div>
  );
}

/**
 * Made of inline elements only, because it also stands inside buttons. Title and detail together
 * are the key, so the rows of one list must differ in at least one of them.
 */
function placeLine({ icon, title, detail }: ChosenPlace) {
  return (
    <span key={title + detail} className={styles.place}>
      <Icon name={icon} />
      <span>
        <b>{title}</b>
        {detail && <small>{detail}</small>}
      </span>
    </span>
  );
}

/**
 * All rows of a choice share one action: they are changed together, not row by row.
 */
function ChangeButton({ places, onPress }: { places: readonly ChosenPlace[]; onPress: () => void }) {
  return (
    <ChosenCard hint={t('sHintToChangePreferedPlace')} onChange={onPress}>
      <span className={styles.places}>{places.map(placeLine)}</span>
    </ChosenCard>
  );
}

interface WayProps {
  icon: IconName;
  /** What holds as long as nothing else is chosen, or what there is to choose. */
  detail?: string | undefined;
  onPress: () => void;
  /**
   * Text only, no elements, as it becomes the title of the row and part of its key.
   */
  children: string;
}

/**
 * A missing detail is turned into an empty string, which keeps "undefined" out of the row's key
 * and draws no second line.
 */
function WayButton({ icon, detail, onPress, children }: WayProps) {
  return (
    <button type="button" onClick={onPress}>
      {placeLine({ icon, title: children, detail: detail ?? '' })}
      <Icon name="right" />
    </button>
  );
}
