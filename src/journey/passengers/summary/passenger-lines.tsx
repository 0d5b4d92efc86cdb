import { Icon } from '#design/icons/icon';
import type { Travel } from '#travel/travel';
import styles from './passenger-lines.module.css';
import { passengerTexts } from './passenger-texts';

export function PassengerLines({ travel }: { travel: Travel }) {
  return (
    <div className={styles.passengers}>
      <Icon name="person" />
      <ul>
        {passengerTexts(travel).map((text) => (
          <li key={text}>{text}</li>
        ))}
      </ul>
    </div>
  );
}
