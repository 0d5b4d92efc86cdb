/*
 * Draws a window of a day's connections as cards, with ways to widen it or to move to a
 * neighbouring day. The window is a pair of places in the results; it follows from the opening
 * until the traveller widens it, and from then on is kept as state. Prices are asked for the
 * connections in the window only, and the marks, the common price names and the refusal are worked
 * out from them on each render. Choices and changes of day go up to the parent through callbacks.
 */
import { useLayoutEffect, useMemo, useRef, useState } from 'react';
import { t, translatePlural } from '#core/texts/translations';
import type { VxcDateTime } from '#core/time/warsaw-time';
import { announce } from '#design/feedback/announce';
import { MessageBox } from '#design/feedback/message-box';
import type { Connection } from '#records/connections/connection';
import { connectionKey, isSameConnection } from '#records/connections/connection-key';
import { ConnectionCard } from '#search/connection/connection-card';
import { useConnectionPrices } from '#travel/pricing/connection-prices';
import { placeKindWanted } from '#travel/search/facility-filter';
import type { Travel } from '#travel/travel';
import {
  cheapestPrices,
  commonPriceTypes,
  commonRefusal,
  fastestConnections,
  hasRefusedDiscount,
} from './connection-marks';
import { DayPanel } from './day-panel';
import { MoreButton } from './more-button';
import styles from './results-list.module.css';
import {
  aboveWindow,
  belowWindow,
  fitWindow,
  openWindow,
  type ResultsWindow,
  reaching,
  showsWholeDay,
  type WindowOpening,
  withEarlier,
  withLater,
} from './results-window';

interface Props {
  travel: Travel;
  /**
   * The whole day in order of departure, as the window's places point into it and the day panels
   * read its first and last entry.
   */
  results: readonly Connection[];
  /** Where the list opens; later the traveller has moved on. */
  opening: WindowOpening;
  /** The same hour on the days around, where tickets are sold for them. */
  dayBefore: VxcDateTime | undefined;
  dayAfter: VxcDateTime | undefined;
  /** On the way back, the connection there that one ticket can be for as well. */
  outbound: Connection | undefined;
  choice: Connection | undefined;
  onChoose: (connection: Connection) => void;
  /**
   * The opening says at which end the other day begins: 'last' on going back, 'first' on going on.
   */
  onDayChange: (departure: VxcDateTime, opening: WindowOpening) => void;
}

/** Some of a day's connections, and the way to the others. */
export function ResultsList(props: Props) {
  const { travel, results, opening, dayBefore, dayAfter, outbound, choice, onChoose, onDayChange } = props;
  // Undefined until the traveller widens the list.
  const [chosenWindow, setChosenWindow] = useState<ResultsWindow>();
  // Whoever comes back sees the train that they have chosen.
  const [chosenBefore] = useState(choice);
  const count = results.length;
  const placeBefore = results.findIndex((connection) => isSameConnection(connection, chosenBefore));
  // The number of results can change after the list was widened, so a kept window is fitted to the
  // count anew. Before that, the window is stretched towards the train chosen earlier.
  const view = chosenWindow
    ? fitWindow(chosenWindow, count)
    : reaching(openWindow(results, opening), placeBefore);
  const above = aboveWindow(view, { hasDayBefore: dayBefore !== undefined });
  const below = belowWindow(view, count, { hasDayAfter: dayAfter !== undefined });

  const { start, end } = view;
  // A slice is a new array each time, so it is kept while the results and both places stay the
  // same. The places are taken out of the view as numbers because the view itself may be a new
  // object on each render.
  const shown = useMemo(() => results.slice(start, end), [results, start, end]);
  const prices = useConnectionPrices(travel, shown, outbound);
  const placeKind = placeKindWanted(travel.filter);
  // Durations are known for the whole day, so this mark doesn't move as the list widens. Prices
  // are known only for what is shown, so the cheapest are marked once the window spans the day;
  // otherwise a hidden train might cost less.
  const fastest = fastestConnections(results);
  const cheapest = showsWholeDay(view, count) ? cheapestPrices(prices, placeKind) : undefined;
  // What all have in common is said once, below them.
  const common = shown.length > 1 ? commonPriceTypes(prices, placeKind) : undefined;
  // The service knows best where a season ticket is valid.
  const refusal = travel.kind === 'reservationOnly' && commonRefusal(prices);
  const choose = useSteady(onChoose);

  const widen = (wider: ResultsWindow) => {
    // From places 2 to 5 widened to 2 to 8, 6 less the 3 already shown gives 3 to announce.
    const added = wider.end - wider.start - shown.length;
    if (added > 0) announce(translatePlural('sConnectionSearchResultsList.more', added));
    setChosenWindow(wider);
  };

  // The status element is drawn even when empty, since screen readers announce changes in a live
  // region that is already there. The panel for the next day takes the focus only after the list
  // was widened, so that opening the list doesn't move it.
  return (
    <div className={styles.list}>
      <div role="status">{refusal && <MessageBox level="warning" text={refusal} />}</div>
      {above === 'earlier' && (
        <MoreButton
          icon="up"
          hint={t('sHintToShowPreviousConnections')}
          onPress={() => widen(withEarlier(view))}
        >
          {t('previousConnections')}
        </MoreButton>
      )}
      {above === 'previousDay' && dayBefore && (
        <DayPanel
          results={results}
          other="previousDay"
          day={dayBefore}
          autoFocus
          onPress={() => onDayChange(dayBefore, 'last')}
        />
      )}
      <ol
        aria-label={[
          translatePlural('sConnectionSearchResultsList.number', count),
          translatePlural('sConnectionSearchResultsList.shown', shown.length),
        ].join(' ')}
      >
        {shown.map((connection, place) => {
          // Prices stand in the same places as the connections shown. The cheapest are found by
          // identity, so this has to be the very object from the list and not a copy.
          const price = prices[place] ?? 'loading';
          return (
            <li key={connectionKey(connection)}>
              <ConnectionCard
                connection={connection}
                route={travel.route}
                price={price}
                placeKind={placeKind}
                classes={travel.kind === 'reservationOnly' ? travel.offer?.trainClass : undefined}
                isChosen={choice !== undefined && isSameConnection(connection, choice)}
                isFastest={fastest.includes(connection)}
                isCheapest={cheapest?.has(price) ?? false}
                tellsPriceTypes={!common}
                onChoose={choose}
              />
            </li>
          );
        })}
      </ol>
      {below === 'later' && (
        <MoreButton
          icon="down"
          hint={t('sHintToShowNextConnections')}
          onPress={() => widen(withLater(view, count))}
        >
          {t('laterConnections')}
        </MoreButton>
      )}
      {below === 'nextDay' && dayAfter && (
        <DayPanel
          results={results}
          other="nextDay"
          day={dayAfter}
          autoFocus={chosenWindow !== undefined}
          onPress={() => onDayChange(dayAfter, 'first')}
        />
      )}
      {/* Below all else, as they come with the prices. */}
      {common && common.length > 0 && !prices.includes('loading') && (
        <p className={styles.common}>{t('priceTypeOfAll', { type: common.join(', ') })}</p>
      )}
      {prices.some(hasRefusedDiscount) && (
        <MessageBox level="information" text={t('discountsUnavailableInClassCategory')} />
      )}
    </div>
  );
}

/** Calls the newest function, yet stays the same itself, so that the cards needn't be drawn anew for it. */
function useSteady<Value>(act: (value: Value) => void): (value: Value) => void {
  const newest = useRef(act);
  // Without a list of dependencies this runs after every render, before the browser paints, so a
  // press finds the newest function.
  useLayoutEffect(() => {
    newest.current = act;
  });
  // React calls a function given to useState to get the first value, so the steady one is wrapped
  // in another. It reads the ref only when called; reading it here would freeze the first
  // function.
  const [steady] = useState(() => (value: Value) => newest.current(value));
  return steady;
}
