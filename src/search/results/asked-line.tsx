import type { ReactNode } from 'react';
import { t } from '#core/texts/translations';
import { useOpening } from '#design/feedback/opening';
import { Icon } from '#design/icons/icon';
import type { TravelRoute } from '#travel/travel';
import styles from './asked-line.module.css';

interface Props {
  children: ReactNode;
  onPress: () => unknown;
}

/** Says something that was asked for, and leads to where that is changed. */
export function AskedLine({ children, onPress }: Props) {
  const { open } = useOpening(async () => onPress());
  return (
    <button type="button" className={styles.line} aria-description={t('sHintToChange')} onClick={open}>
      <span>{children}</span>
      <Icon name="edit" />
    </button>
  );
}

/** From where to where, and by way of what. */
export function wayText({ fromStation, toStation, viaStations }: TravelRoute): string {
  const ends = `${fromStation?.name ?? t('travelFrom')}\u00a0– ${toStation?.name ?? t('travelTo')}`;
  const stops = viaStations.map(({ station }) => station.name).join(', ');
  return stops ? `${ends} ${t('by')} ${stops}` : ends;
}
