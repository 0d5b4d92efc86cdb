import { type Ref, useId } from 'react';
import { t } from '#core/texts/translations';
import { HoursMinutesPicker } from '#design/calendar/hours-minutes-picker';
import { IconButton } from '#design/icons/icon-button';
import type { Station } from '#records/stations/station';
import { StationField } from '#search/stations/station-field';
import styles from './via-station-panel.module.css';

const times = {
  change: { title: 'timeForChangeTrain', hours: [0], minutes: [3, 5, 10, 20, 30] },
  visit: {
    title: 'timeOfVisit',
    hours: [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11],
    minutes: [10, 20, 30, 40, 50],
  },
} as const;

/** Trains abroad are searched from end to end, so only places at home can lie on the way. */
const kindsOnTheWay = { metastations: true, foreign: false };

interface Props {
  ref: Ref<HTMLElement>;
  station: Station | undefined;
  /** What the minutes are for: changing trains, or a visit at the station. */
  purpose: keyof typeof times;
  minutes: number;
  onStationChange: (station: Station | undefined) => void;
  onMinutesChange: (minutes: number) => void;
  /** Shows the control that takes the place off the way. */
  onRemove: (() => void) | undefined;
}

/** Asks for a place on the way, and for how long. */
export function ViaStationPanel({
  ref,
  station,
  purpose,
  minutes,
  onStationChange,
  onMinutesChange,
  onRemove,
}: Props) {
  const id = useId();
  const time = times[purpose];
  return (
    <section ref={ref} tabIndex={-1} className={styles.panel} aria-labelledby={id}>
      <header>
        <h2 id={id}>{t('iWantToTravelVia')}</h2>
        {onRemove && <IconButton icon="x" label={t('sRemoveMiddleStation')} onPress={onRemove} />}
      </header>
      <StationField
        label={t('intermediateStation')}
        station={station}
        kinds={kindsOnTheWay}
        onChange={onStationChange}
      />
      <div>
        <h3>{t(time.title)}</h3>
        <HoursMinutesPicker
          key={purpose}
          value={{ hours: Math.trunc(minutes / 60), minutes: minutes % 60 }}
          hours={time.hours}
          minutes={time.minutes}
          onChange={(chosen) => onMinutesChange(chosen.hours * 60 + chosen.minutes)}
        />
      </div>
    </section>
  );
}
