/*
 * Lets a traveller type part of a name and choose from the stations that fit. The typed text, the
 * directory and the allowed kinds give the suggestions; the keys move a position in that list, and
 * Enter or a tap on an entry chooses from it. Each change of the text is also passed to the owner,
 * who can give it back when the finder is opened again. The component closes nothing itself:
 * choosing, clearing and going back are only reported.
 */
import { type KeyboardEvent, useEffect, useId, useMemo, useState } from 'react';
import { useQuery } from '../core/queries';
import { t } from '../core/texts/translations';
import { announce } from '../design/announce';
import { EmptyState } from '../design/empty-state';
import { ErrorState } from '../design/error-state';
import { IconButton } from '../design/icon-button';
import fieldStyles from '../design/text-field.module.css';
import type { Station } from '../records/station';
import { stationDirectory } from '../store/station-directory';
import { stations } from '../store/station-table';
import { MissingStations } from './missing-stations';
import { findNearestStation } from './nearest-station';
import styles from './station-finder.module.css';
import {
  ofKinds,
  type StationKinds,
  type StationSuggestion,
  suggestionsAloud,
  suggestStations,
} from './station-search';
import { SuggestionList } from './suggestion-list';

/** How long nobody types before the screen reader tells what was found, in milliseconds. */
const typingPause = 300;

export interface StationFinderProps {
  label: string;
  kinds: StationKinds;
  /** Stands in the text field until something is typed. */
  name: string;
  /** What was typed here before, when it was left without a choice. */
  typed: string | undefined;
  onType: (text: string) => void;
  onChoose: (station: Station) => void;
  /**
   * Empties the field for good, whereas `onBack` leaves it with the station it had.
   */
  onClear: () => void;
  onBack: () => void;
}

/** Finds stations by what is typed; before anything is, it offers the nearest one and the largest. */
export function StationFinder(props: StationFinderProps) {
  const { label, kinds, name, onType, onChoose, onClear, onBack } = props;
  const id = useId();
  // Undefined means that nothing was typed yet, so the input shows `name`. An empty text means
  // that all was deleted, and the input stays empty.
  const [typed, setTyped] = useState(props.typed);
  // Undefined until an arrow key is pressed; then it wins over the position that `current` would
  // begin with.
  const [reached, setReached] = useState<number>();
  const {
    data: directory,
    error,
    refetch,
  } = useQuery({
    queryKey: [stations.name],
    queryFn: stationDirectory,
    staleTime: Number.POSITIVE_INFINITY,
  });
  // Keeps the same list while nothing changes, so that the effect below doesn't start its timer
  // again with each render.
  const suggestions = useMemo(
    () => (directory ? suggestStations(directory, typed ?? '', kinds) : []),
    [directory, typed, kinds],
  );
  // Enter takes the first station that was found, but looks for no nearest one unasked.
  const current = reached ?? (suggestions[0] === 'nearestStation' ? -1 : 0);

  // Each new list cancels the timer of the one before, so fast typing leads to one announcement,
  // for the last list.
  useEffect(() => {
    if (!directory) return;
    const timer = setTimeout(() => announce(suggestionsAloud(suggestions)), typingPause);
    return () => clearTimeout(timer);
  }, [directory, suggestions]);

  const type = (text: string) => {
    setTyped(text);
    // The old position would point at some other station in the new list.
    setReached(undefined);
    onType(text);
  };
  // The nearest station has to be located first, among the allowed kinds only. When none comes of
  // it, nothing is chosen and the finder stays open.
  const choose = async (suggestion: StationSuggestion | undefined) => {
    const station =
      suggestion === 'nearestStation'
        ? await findNearestStation(ofKinds(directory?.stations ?? [], kinds))
        : suggestion;
    if (station) onChoose(station);
  };
  const press = (event: KeyboardEvent) => {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    // The position stays within the list: with five entries, ArrowDown on the last gives min(4, 5)
    // = 4. From -1 both arrows lead to 0, the first entry. In an empty list it becomes -1, where
    // Enter finds nothing to choose.
    if (step) setReached(Math.min(suggestions.length - 1, Math.max(0, current + step)));
    else if (event.key === 'Enter') void choose(suggestions[current]);
    else return;
    // Keeps the arrows from moving the text cursor and Enter from submitting a form. Other keys
    // have returned before this, as they have to reach the input.
    event.preventDefault();
  };

  // The order of the cases below matters. An empty directory comes first, so that its notice shows
  // whatever the suggestions hold, and a directory that is there comes before an error, so that a
  // failed refetch doesn't hide it.
  return (
    <>
      <header className={styles.header}>
        <IconButton icon="left" label={t('back')} onPress={onBack} />
        <div className={fieldStyles.field}>
          <label htmlFor={id}>{label}</label>
          <div className={fieldStyles.box}>
            <input
              id={id}
              // biome-ignore lint/a11y/noAutofocus: whoever opens it wants to type
              autoFocus
              role="combobox"
              aria-autocomplete="list"
              aria-expanded={suggestions.length > 0}
              aria-controls={`${id}-list`}
              aria-activedescendant={current < 0 ? undefined : `${id}-list-${current}`}
              autoComplete="off"
              autoCorrect="off"
              spellCheck={false}
              enterKeyHint="done"
              placeholder={t('chooseStation')}
              value={typed ?? name}
              onChange={(event) => type(event.target.value)}
              onFocus={(event) => event.target.select()}
              onKeyDown={press}
            />
            <IconButton icon="x" label={t('sHintInputStationClose')} onPress={onClear} />
          </div>
        </div>
      </header>
      {directory?.stations.length === 0 ? (
        <MissingStations />
      ) : suggestions.length > 0 ? (
        <SuggestionList
          id={`${id}-list`}
          suggestions={suggestions}
          typed={typed ?? ''}
          current={current}
          onChoose={choose}
        />
      ) : directory ? (
        <EmptyState icon="searchGlass" text={t('noOptionFound')} />
      ) : error ? (
        <ErrorState error={error} onRetry={refetch} />
      ) : (
        <p className={styles.waiting}>{t('pleaseWait')}</p>
      )}
    </>
  );
}
