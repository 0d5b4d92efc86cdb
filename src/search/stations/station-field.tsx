import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { type Answer, openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { announce } from '#design/feedback/announce';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import type { IconName } from '#design/icons/icons';
import type { Station } from '#records/stations/station';
import { stationDirectory } from '#store/station-directory';
import styles from './station-field.module.css';
import type { StationChoice } from './station-panel';
import type { StationKinds } from './station-search';

/** How long the page has the phone to itself, in milliseconds. */
const afterPage = 200;

let panel: typeof import('./station-panel') | undefined;

async function fetchPanel() {
  panel ??= await import('./station-panel');
  return panel;
}

/** A phone shows its keyboard only for a text field that is there at the tap, so the panel and its stations have to be. */
function prepare(): void {
  fetchPanel().catch(() => undefined);
  stationDirectory().catch(() => undefined);
}

export const everyKind: StationKinds = { metastations: true, foreign: true };

interface Props {
  /** Its `click` opens the panel. */
  ref?: Ref<HTMLButtonElement> | undefined;
  id?: string;
  label: string;
  station: Station | undefined;
  /** Stands in the place of a station that needn't be chosen. */
  emptyText?: string | undefined;
  /** Called without a station when the traveller clears the field. */
  onChange: (station: Station | undefined) => void;
  kinds?: StationKinds;
  isDisabled?: boolean;
  /** Begins a field that shares its frame with others. */
  icon?: IconName;
}

/** Shows the chosen station, and opens a panel to look for another. */
export function StationField({
  ref,
  id,
  label,
  station,
  emptyText,
  onChange,
  kinds = everyKind,
  isDisabled = false,
  icon,
}: Props) {
  const field = useRef<HTMLButtonElement>(null);
  useImperativeHandle(ref, () => field.current as HTMLButtonElement);
  const typed = useRef<string>(undefined);
  const answerPanel = useRef<Answer<StationChoice>>(undefined);

  useEffect(() => {
    const timer = setTimeout(prepare, afterPage);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    if (!isDisabled || !answerPanel.current) return;
    announce(t('sInputNoStationSelected'));
    answerPanel.current({ station: undefined });
  }, [isDisabled]);

  const { isOpen, open } = useOpening(async () => {
    const { StationPanel } = panel ?? (await fetchPanel());
    const choice = await openDialog<StationChoice>((answer) => {
      answerPanel.current = answer;
      return (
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
      );
    });
    answerPanel.current = undefined;
    if (!choice) return;
    typed.current = undefined;
    onChange(choice.station);
  });

  return (
    <button
      ref={field}
      id={id}
      type="button"
      className={`${styles.box} ${styles.closed} ${icon ? styles.joined : ''}`}
      disabled={isDisabled}
      aria-haspopup="dialog"
      aria-expanded={isOpen}
      onClick={open}
    >
      <span className={styles.label}>{label}</span> {station && <b>{station.name}</b>}
      {!station && emptyText && <b className={styles.empty}>{emptyText}</b>}
      <Icon name={icon ?? 'searchGlass'} />
    </button>
  );
}
