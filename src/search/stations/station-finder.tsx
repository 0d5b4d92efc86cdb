import { type KeyboardEvent, useEffect, useId, useRef, useState } from 'react';
import { logException } from '#core/reports/log';
import { t } from '#core/texts/translations';
import { EmptyState } from '#design/feedback/empty-state';
import { ErrorState } from '#design/feedback/error-state';
import { MessageBox } from '#design/feedback/message-box';
import { IconButton } from '#design/icons/icon-button';
import type { Station } from '#records/stations/station';
import { MissingStations } from './missing-stations';
import { findNearestStation } from './nearest-station';
import fieldStyles from './station-field.module.css';
import styles from './station-finder.module.css';
import { elsewhere, type StationKinds, type StationSuggestion, suggestStations } from './station-search';
import { useStationSuggestions } from './station-suggestions';
import { SuggestionList } from './suggestion-list';

export interface StationFinderProps {
  label: string;
  kinds: StationKinds;
  /** Stands in the text field until something is typed. */
  name: string;
  /** What was typed here before, when it was left without a choice. */
  typed: string | undefined;
  onType: (text: string) => void;
  onChoose: (station: Station) => void;
  onClear: () => void;
  onBack: () => void;
}

/** No station has a name with more letters, in any spelling. What is longer, such as a text pasted by mistake, is cut off. */
const longestName = 100;

/** Finds stations by what is typed; before anything is, it offers the nearest one and the largest. */
export function StationFinder(props: StationFinderProps) {
  const { label, kinds, name, onType, onChoose, onClear, onBack } = props;
  const id = useId();
  const input = useRef<HTMLInputElement>(null);
  const [typed, setTyped] = useState(props.typed);
  const [reached, setReached] = useState<number>();
  const [isLost, setIsLost] = useState(false);
  const text = typed ?? '';
  const { question, listedText, suggestions } = useStationSuggestions(text, kinds);
  const directory = question.data;
  // Enter takes the first station that was found, but looks for no nearest one unasked.
  const isFound = suggestions.length > 0 && suggestions[0] !== 'nearestStation';
  const current = reached ?? (isFound ? 0 : -1);

  // The button that fetched missing stations is gone with them, and the focus with it.
  useEffect(() => {
    if (directory && document.activeElement === document.body) input.current?.focus();
  }, [directory]);

  const type = (changed: string) => {
    setTyped(changed);
    setReached(undefined);
    setIsLost(false);
    onType(changed);
  };
  const chooseNearest = async () => {
    setIsLost(false);
    try {
      const station = await findNearestStation(elsewhere(directory?.stations ?? [], kinds));
      if (station) onChoose(station);
    } catch (failure) {
      logException(failure);
      setIsLost(true);
    }
  };
  const choose = (suggestion: StationSuggestion | undefined) => {
    if (suggestion === 'nearestStation') void chooseNearest();
    else if (suggestion) onChoose(suggestion);
  };
  const press = (event: KeyboardEvent) => {
    const step = { ArrowDown: 1, ArrowUp: -1 }[event.key];
    if (step) setReached(Math.min(suggestions.length - 1, Math.max(0, current + step)));
    else if (event.key !== 'Enter') return;
    else if (text === listedText || !directory) choose(suggestions[current]);
    else choose(suggestStations(directory, text, kinds).find((found) => found !== 'nearestStation'));
    event.preventDefault();
  };

  return (
    <>
      <header className={styles.header}>
        <IconButton icon="left" label={t('back')} onPress={onBack} />
        <div className={fieldStyles.box}>
          <label htmlFor={id} className={fieldStyles.label}>
            {label}
          </label>
          <input
            ref={input}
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
            maxLength={longestName}
            value={typed ?? name}
            onChange={(event) => type(event.target.value)}
            onFocus={(event) => event.target.select()}
            onKeyDown={press}
          />
          <IconButton icon="x" label={t('sHintInputStationClose')} onPress={onClear} />
        </div>
      </header>
      <div role="status">{isLost && <MessageBox level="warning" text={t('positionUnknown')} />}</div>
      {suggestions.length > 0 ? (
        <SuggestionList
          id={`${id}-list`}
          suggestions={suggestions}
          typed={listedText}
          current={current}
          onChoose={choose}
        />
      ) : directory?.stations.length === 0 ? (
        <MissingStations />
      ) : directory ? (
        <EmptyState icon="searchGlass" text={t('sStationTypeaheadNotFound')} />
      ) : question.error ? (
        <ErrorState error={question.error} onRetry={question.refetch} />
      ) : (
        <p className={styles.waiting}>{t('pleaseWait')}</p>
      )}
    </>
  );
}
