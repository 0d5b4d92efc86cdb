/*
 * Shows an arrow with a text if the drawn direction is known and, independently of that, a note if
 * the train changes direction; a train with neither gets no paragraph.
 */
import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import type { MappedTrain } from './data/seat-map-source';
import styles from './driving-direction.module.css';

/** To which side the train drives, as it is drawn. */
export function DrivingDirection({ train: { direction, changesDirection } }: { train: MappedTrain }) {
  return (
    <>
      {direction && (
        <p className={styles.direction}>
          <Icon name={direction} />
          {t('drivingDirection')}
        </p>
      )}
      {changesDirection && <p className={styles.change}>{t('grmChangesDirection')}</p>}
    </>
  );
}
