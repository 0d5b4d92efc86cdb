import { t } from '#core/texts/translations';
import { useCurrentMinute } from '#core/time/current-minute';
import { formatHourMinute, isBefore, minutesBetween, type VxcDateTime } from '#core/time/warsaw-time';
import { VisuallyHidden } from '#design/visually-hidden';
import styles from './train-time.module.css';

interface Props {
  planned: VxcDateTime | undefined;
  real: VxcDateTime | undefined;
}

/** The planned time and, where the train keeps another one, that beside it. */
export function TrainTime({ planned, real }: Props) {
  const minute = useCurrentMinute();
  if (!planned) return null;
  const delay = real ? minutesBetween(planned, real) : 0;
  return (
    <span className={styles.time}>
      <time>{formatHourMinute(planned)}</time>
      {real && delay !== 0 && (
        <>
          {' '}
          <VisuallyHidden>{t(isBefore(real, minute) ? 'sPastTime' : 'sRealTime')}</VisuallyHidden>{' '}
          <time className={styles.real} data-late={delay > 0}>
            {formatHourMinute(real)}
          </time>
        </>
      )}
    </span>
  );
}
