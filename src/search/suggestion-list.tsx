import { type CSSProperties, type UIEvent, useLayoutEffect, useRef, useState } from 'react';
import { t, translatePlural } from '../core/texts/translations';
import { Icon } from '../design/icon';
import { foundLetters } from './found-letters';
import type { StationSuggestion } from './station-search';
import styles from './suggestion-list.module.css';

/** More rows than a tall phone shows, and some above them for a quick thumb. */
const drawnBelow = 20;
const drawnAbove = 5;

interface Props {
  id: string;
  suggestions: readonly StationSuggestion[];
  /** What they were found by; its letters are marked. */
  typed: string;
  /** The place of the one that the Enter key takes. */
  current: number;
  onChoose: (suggestion: StationSuggestion) => void;
}

/** The stations to choose from. Of thousands only the rows around those in view are drawn. */
export function SuggestionList({ id, suggestions, typed, current, onChoose }: Props) {
  const frame = useRef<HTMLDivElement>(null);
  const [scrolled, setScrolled] = useState({ suggestions, rows: 0 });
  const top = scrolled.suggestions === suggestions ? scrolled.rows : 0;
  const first = Math.max(0, top - drawnAbove);
  const count = suggestions.length;

  const scroll = ({ currentTarget: { scrollTop, scrollHeight } }: UIEvent) =>
    setScrolled({ suggestions, rows: Math.floor((scrollTop / scrollHeight) * suggestions.length) });
  // Brings the current row into view, and new suggestions from their beginning.
  useLayoutEffect(() => {
    const list = frame.current;
    if (!list) return;
    const row = list.scrollHeight / suggestions.length;
    const place = Math.max(0, current) * row;
    list.scrollTop = Math.min(place, Math.max(place + row - list.clientHeight, list.scrollTop));
  }, [current, suggestions]);

  return (
    <div ref={frame} className={styles.frame} onScroll={scroll}>
      <div
        id={id}
        role="listbox"
        aria-label={translatePlural('sTypeAheadResults.results', count)}
        className={styles.list}
        style={{ '--count': count, '--first': first } as CSSProperties}
      >
        {suggestions.slice(first, top + drawnBelow).map((suggestion, row) => {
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
              aria-setsize={count}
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
