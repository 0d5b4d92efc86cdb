/*
 * Lays the places of a carriage over its drawing, as buttons where they can be had and as bare
 * marks where they can't. One button, the stop, can be reached with the Tab key; focusing a button
 * makes it the stop, and the arrow keys move from there to the place that stepFrom finds. The
 * focus is brought back to the stop when a press has left it nowhere.
 */
import { type CSSProperties, type KeyboardEvent, useRef, useState } from 'react';
import { currentLanguage } from '#core/texts/translations';
import { focusControl, useKeptFocus } from '#design/frame/use-kept-focus';
import { Icon } from '#design/icons/icon';
import { placeTypeIcon } from '#design/icons/place-type-icon';
import { textFor } from '#records/services/localized-names';
import type { DrawnPlace } from '#seatmap/data/seat-map-source';
import styles from './place.module.css';
import { stepFrom } from './step-between-places';

interface Props {
  places: readonly DrawnPlace[];
  label: string;
  isInClass: (place: DrawnPlace) => boolean;
  chosen: readonly number[];
  onPress: (place: DrawnPlace) => Promise<void> | void;
}

/**
 * Matches the stop alone, as the other buttons get -1.
 */
const stopControl = '[tabindex="0"]';

/**
 * The places of a carriage. Those that can be had are one stop for the Tab key, with arrows between them. They are plain
 * buttons, as there may be a hundred.
 */
export function CarriagePlaces({ places, label, isInClass, chosen, onPress }: Props) {
  // The number of the place focused last. It may have been taken since, so it counts only while it
  // is among the open ones.
  const [visited, setVisited] = useState<number>();
  const open = places.filter((place) => place.isFree && isInClass(place));
  // The place focused last comes first, then a chosen one, then the first open one. With 11, 12
  // and 15 open, 15 chosen and none focused yet, it is 15. With nothing open there is no stop.
  const stop =
    open.find(({ number }) => number === visited) ??
    open.find(({ number }) => chosen.includes(number)) ??
    open[0];
  const group = useRef<HTMLFieldSetElement>(null);
  const keepFocus = useKeptFocus(group, stopControl);

  // A button that turns into a mark takes the focus with it, leaving it on the body. The next
  // frame is awaited so that React can have drawn the change, and a focus that has gone elsewhere
  // is left there.
  const press = async (place: DrawnPlace) => {
    await onPress(place);
    // While it asked something, somebody else may have taken it.
    requestAnimationFrame(() => document.activeElement === document.body && focusControl(group, stopControl));
  };

  // Keys held with Alt, Ctrl or Meta stay with the browser, and so does each key for which there
  // is no goal.
  const step = (event: KeyboardEvent<HTMLElement>) => {
    const goal = stop && !event.altKey && !event.ctrlKey && !event.metaKey && stepFrom(stop, event.key, open);
    if (!goal) return;
    event.preventDefault();
    // Only open places are buttons, in the same order as in open, so the index fits both. If 12 of
    // 11, 12 and 13 is taken, 13 has index 1 and is the second button.
    event.currentTarget.querySelectorAll('button')[open.indexOf(goal)]?.focus();
  };

  return (
    <fieldset ref={group} className={styles.places} aria-label={label} onKeyDown={step} {...keepFocus}>
      {places.map((place) => {
        const { number, x, y, width, height, facing, placeType, special } = place;
        const at = { '--x': x, '--y': y, '--width': width, '--height': height } as CSSProperties;
        // Also covers free places of another class, and a chosen one that is no longer free.
        if (!open.includes(place)) return <span key={number} className={styles.taken} style={at} />;
        const isChosen = chosen.includes(number);
        // Without a description there is no aria-label, and the button is named by its content,
        // the number.
        const description = textFor(place.description, currentLanguage());
        // Ordinary seats and places at a table show just their number. A chosen place shows the
        // tick instead of its sign.
        const sign = special ? placeTypeIcon(placeType) : 'seat';
        return (
          <button
            key={number}
            type="button"
            className={isChosen ? styles.chosen : styles.free}
            style={at}
            data-facing={facing}
            aria-pressed={isChosen}
            aria-label={description ? `${number}, ${description}` : undefined}
            tabIndex={place === stop ? 0 : -1}
            onFocus={() => setVisited(number)}
            onClick={() => press(place)}
          >
            {number}
            {isChosen ? (
              <span className={styles.tick}>
                <Icon name="check" />
              </span>
            ) : (
              sign !== 'seat' && sign !== 'table' && <Icon name={sign} />
            )}
          </button>
        );
      })}
    </fieldset>
  );
}
