import { type Ref, useId } from 'react';
import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { HoursMinutesPicker } from '#design/calendar/hours-minutes-picker';
import { FieldRemark } from '#design/fields/field-remark';
import { RadioOptions } from '#design/fields/radio-options';
import { IconButton } from '#design/icons/icon-button';
import type { Station } from '#records/stations/station';
import { StationField } from '#search/stations/station-field';
import styles from './via-station-panel.module.css';

/** Trains abroad are searched from end to end, so only places at home can lie on the way. */
const kindsOnTheWay = { metastations: true, foreign: false };

interface Props {
  ref: Ref<HTMLElement>;
  fieldRef: Ref<HTMLButtonElement> | undefined;
  station: Station | undefined;
  /** What is wrong with the station. */
  problem: TextKey | undefined;
  /** What the minutes are for: changing trains, or a visit at the station. Without a purpose they aren't asked for. */
  purpose: 'change' | 'visit' | false;
  minutes: number;
  onStationChange: (station: Station | undefined) => void;
  onMinutesChange: (minutes: number) => void;
  /** Shows the control that takes the place off the way. */
  onRemove: (() => void) | undefined;
}

/** Asks for a place on the way, and for how long. */
export function ViaStationPanel({
  ref,
  fieldRef,
  station,
  problem,
  purpose,
  minutes,
  onStationChange,
  onMinutesChange,
  onRemove,
}: Props) {
  const id = useId();
  return (
    <section ref={ref} tabIndex={-1} className={styles.panel} aria-labelledby={id}>
      <header>
        <h2 id={id}>{t('iWantToTravelVia')}</h2>
        {onRemove && <IconButton icon="x" label={t('sRemoveMiddleStation')} onPress={onRemove} />}
      </header>
      <div>
        <StationField
          ref={fieldRef}
          label={t('intermediateStation')}
          station={station}
          kinds={kindsOnTheWay}
          onChange={onStationChange}
        />
        <div role="alert">
          <FieldRemark id={`${id}-problem`} error={problem && t(problem)} />
        </div>
      </div>
      {purpose === 'change' && <ChangeTime minutes={minutes} onChange={onMinutesChange} />}
      {purpose === 'visit' && <VisitTime minutes={minutes} onChange={onMinutesChange} />}
    </section>
  );
}

interface TimeProps {
  minutes: number;
  onChange: (minutes: number) => void;
}

function ChangeTime({ minutes, onChange }: TimeProps) {
  return (
    <div>
      <h3>{t('timeForChangeTrain')}</h3>
      <HoursMinutesPicker
        value={{ hours: 0, minutes }}
        hours={[0]}
        minutes={[3, 5, 10, 20, 30]}
        onChange={(chosen) => onChange(chosen.minutes)}
      />
    </div>
  );
}

const hoursOfVisit = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];
const shortVisits = [10, 20, 30, 40, 50];
const usualVisit = 60;

/** Most travellers only want to come through, which costs no change where a train stops there. */
function VisitTime({ minutes, onChange }: TimeProps) {
  const hours = Math.trunc(minutes / 60);
  const options = [
    { value: 'pass', label: t('passThrough') },
    {
      value: 'stay',
      label: t('stayThere'),
      details: (
        <HoursMinutesPicker
          value={{ hours, minutes: minutes % 60 }}
          hours={hoursOfVisit}
          minutes={hours > 0 ? [0, ...shortVisits] : shortVisits}
          onChange={(chosen) => onChange(chosen.hours * 60 + chosen.minutes || Math.min(...shortVisits))}
        />
      ),
    },
  ] as const;
  return (
    <RadioOptions
      label={t('timeOfVisit')}
      options={options}
      value={minutes > 0 ? 'stay' : 'pass'}
      onChange={(chosen) => chosen && onChange(chosen === 'stay' ? usualVisit : 0)}
    />
  );
}
