/*
 * Shows a station on a button that opens a dialog to look for another. The dialog has three
 * outcomes: a station, a choice without one when the field was cleared, and nothing when it was
 * left; only the first two reach `onChange`. Two refs carry what the openings share: the text
 * typed so far, and the function that answers the open dialog.
 */
import { Suspense, useEffect, useRef } from 'react';
import { room } from '../core/navigation/room';
import { type Answer, openDialog } from '../core/navigation/screens';
import { t } from '../core/texts/translations';
import { announce } from '../design/announce';
import { Icon } from '../design/icon';
import { useOpening } from '../design/opening';
import type { Station } from '../records/station';
import { stationDirectory } from '../store/station-directory';
import styles from './station-field.module.css';
import type { StationChoice } from './station-panel';
import type { StationKinds } from './station-search';

/**
 * Fetched while the page is being looked at, as are the stations: a phone shows its keyboard only for a text field that is
 * there at the tap.
 */
const StationPanel = room('StationPanel', () => import('./station-panel'));

/**
 * One object for all renders, because the finder works out its suggestions anew whenever `kinds`
 * is another object.
 */
const everyKind: StationKinds = { metastations: true, foreign: true };

interface Props {
  label: string;
  station: Station | undefined;
  /** Called without a station when the traveller clears the field. */
  onChange: (station: Station | undefined) => void;
  kinds?: StationKinds;
  isDisabled?: boolean;
}

/** Shows the chosen station, and opens a panel to look for another. */
export function StationField({ label, station, onChange, kinds = everyKind, isDisabled = false }: Props) {
  const field = useRef<HTMLButtonElement>(null);
  const typed = useRef<string>(undefined);
  const answerPanel = useRef<Answer<StationChoice>>(undefined);

  // A failure is dropped here, since this is only a head start and would otherwise end as an
  // unhandled rejection.
  useEffect(() => {
    StationPanel.fetch().catch(() => undefined);
    stationDirectory().catch(() => undefined);
  }, []);
  useEffect(() => {
    // A field that is disabled while its dialog is open closes it as if it had been cleared, so
    // `onChange` is called without a station.
    if (!isDisabled || !answerPanel.current) return;
    announce(t('sInputNoStationSelected'));
    answerPanel.current({ station: undefined });
  }, [isDisabled]);

  const { isOpen, open } = useOpening(async () => {
    const choice = await openDialog<StationChoice>((answer) => {
      answerPanel.current = answer;
      return (
        <Suspense>
          <StationPanel
            label={label}
            kinds={kinds}
            name={station?.name ?? ''}
            typed={typed.current}
            onType={(text) => {
              typed.current = text;
            }}
            field={field.current as HTMLElement}
            answer={answer}
          />
        </Suspense>
      );
    });
    // The dialog is closed by now, so disabling the field later must not answer it again.
    answerPanel.current = undefined;
    // Whoever leaves without a choice finds the typed text again at the next opening. After a
    // choice it is forgotten, and the name of the station stands there instead.
    if (!choice) return;
    typed.current = undefined;
    onChange(choice.station);
  });

  return (
    <button
      ref={field}
      type="button"
      className={`${styles.box} ${styles.closed}`}
      disabled={isDisabled}
      aria-haspopup="dialog"
      aria-expanded={isOpen}
      onClick={open}
    >
      <span className={styles.label}>{label}</span> {station && <b>{station.name}</b>}
      <Icon name="searchGlass" />
    </button>
  );
}
