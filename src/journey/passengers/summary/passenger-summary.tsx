import { openRoom } from '#core/navigation/rooms';
import { SummaryField } from '#design/fields/summary-field';
import { Icon } from '#design/icons/icon';
import type { Travel } from '#travel/travel';
import styles from './passenger-summary.module.css';
import { discountTexts, offerText } from './passenger-texts';

interface Props {
  label: string;
  travel: Travel;
  /** Without it the party stays as it is. */
  onChange?: ((travel: Travel) => void) | undefined;
}

/** Who travels, and by which special offer. All of it leads to where the party is put together. */
export function PassengerSummary({ label, travel, onChange }: Props) {
  const change = async () => {
    const changed = await openRoom('PassengersScreen', { travel });
    if (changed) onChange?.(changed);
  };
  const offer = offerText(travel);
  return (
    <SummaryField label={label} onChange={onChange && change}>
      <span className={styles.chips}>
        <Icon name="person" />
        {discountTexts(travel).map((text) => (
          <span key={text}>{text}</span>
        ))}
        {offer && <b>{offer}</b>}
      </span>
    </SummaryField>
  );
}
