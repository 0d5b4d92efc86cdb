import { type CSSProperties, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { t, translatePlural } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import { foundLetters } from './found-letters';
import type { StationSuggestion } from './station-search';
import styles from './suggestion-list.module.css';

/** Rows that are drawn out of view, so that a quick thumb finds them there. */
const spareAbove = 5;
const spareBelow = 3;

interface Props {
  id: string;
  suggestions: readonly StationSuggestion[];
  /** What they were found by; its letters are marked. */
  typed: string;
  /** The place of the one that the Enter key takes. */
  current: number;
  onChoose: (suggestion: StationSuggestion) => void;
}

/** The stations to choose from. Of thousands only the rows in view are drawn, anew with each typed letter. */
export function SuggestionList({ id, suggestions, typed, current, onChoose }: Props) {
  const frame = useRef<HTMLDivElement>(null);
  const [room, setRoom] = useState(8);
  const [scrolled, setScrolled] = useState({ suggestions, rows: 0 });
  const top = scrolled.suggestions === suggestions ? scrolled.rows : 0;
  const first = Math.max(0, top - spareAbove);

  useEffect(() => {
    const list = frame.current as HTMLDivElement;
    const observer = new ResizeObserver(() => setRoom(Math.ceil(list.clientHeight / rowHeight(list))));
    observer.observe(list);
    return () => observer.disconnect();
  }, []);
  // Brings the current row into view, and of new suggestions the first.
  // biome-ignore lint/correctness/useExhaustiveDependencies: new suggestions begin at their top
  useLayoutEffect(() => {
    const list = frame.current as HTMLDivElement;
    const row = rowHeight(list);
    const place = Math.max(0, current) * row;
    list.scrollTop = Math.min(place, Math.max(place + row - list.clientHeight, list.scrollTop));
  }, [current, suggestions]);

  return (
    <div
      ref={frame}
      className={styles.frame}
      onScroll={({ currentTarget: list }) =>
        setScrolled({ suggestions, rows: Math.floor(list.scrollTop / rowHeight(list)) })
      }
    >
      <div
        id={id}
        role="listbox"
        aria-label={translatePlural('sTypeAheadResults.results', suggestions.length)}
        className={styles.list}
        style={{ '--count': suggestions.length, '--first': first } as CSSProperties}
      >
        {suggestions.slice(first, top + room + spareBelow).map((suggestion, row) => {
          const place = first + row;
          return (
            // biome-ignore lint/a11y/useKeyWithClickEvents: the keys go to the text field, which keeps the focus
            <div
              key={place}
              id={`${id}-${place}`}
              role="option"
              tabIndex={-1}
              aria-selected={place === current}
              aria-posinset={place + 1}
              aria-setsize={suggestions.length}
              aria-description={t(
                suggestion === 'nearestStation' ? 'sHintToFindNearestStation' : 'sHintToSelectStation',
              )}
              onMouseDown={(event) => event.preventDefault()}
              onClick={() => onChoose(suggestion)}
            >
              {suggestion === 'nearestStation' ? (
                <>
                  <Icon name="position" />
                  {t('nearestStation')}
                </>
              ) : (
                <>
                  <MarkedName name={suggestion.name} typed={typed} />
                  {suggestion.type === 'metastation' && <small>{t('allStations')}</small>}
                </>
              )}
            </div>
          );
        })}
      </div>
    </div>
  );
}

function rowHeight(list: HTMLElement): number {
  return list.querySelector<HTMLElement>('[role=option]')?.offsetHeight ?? 1;
}

function MarkedName({ name, typed }: { name: string; typed: string }) {
  const [from, to] = foundLetters(name, typed) ?? [0, 0];
  return (
    <span>
      {name.slice(0, from)}
      <mark>{name.slice(from, to)}</mark>
      {name.slice(to)}
    </span>
  );
}
