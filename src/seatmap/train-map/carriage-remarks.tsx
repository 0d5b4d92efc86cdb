import { t } from '#core/texts/translations';
import { Icon } from '#design/icons/icon';
import type { MappedTrain } from '#seatmap/data/seat-map-source';
import styles from './carriage-remarks.module.css';
import { classRemark } from './travel-classes';

interface Props {
  train: MappedTrain;
  carriage: number;
  travelClass: number;
  /** Says that no seat is left, where that is so. */
  full: string | undefined;
}

/** To which side a carriage drives, and who may sit where in it. */
export function CarriageRemarks({ train, carriage, travelClass, full }: Props) {
  const { direction, changesDirection } = train;
  const remarks = [
    full,
    changesDirection ? t('grmChangesDirection') : undefined,
    classRemark(train, carriage, travelClass),
  ];
  return (
    <>
      {direction && (
        <p className={styles.direction}>
          <Icon name={direction} />
          {t('drivingDirection')}
        </p>
      )}
      {remarks.map(
        (remark) =>
          remark && (
            <p key={remark} className={styles.remark}>
              {remark}
            </p>
          ),
      )}
    </>
  );
}
