import { t } from '#core/texts/translations';
import styles from './switch-field.module.css';

interface Props {
  /** The left and the right side. */
  sides: readonly [left: string, right: string];
  isRight: boolean;
  onChange: (isRight: boolean) => void;
  isDisabled?: boolean;
}

/** Chooses between two things that are told on its two sides; neither of them is "off". */
export function TwoWaySwitch({ sides: [left, right], isRight, onChange, isDisabled }: Props) {
  return (
    <label className={styles.sides}>
      <span data-chosen={!isRight}>{left}</span>
      <button
        type="button"
        className={styles.switch}
        data-right={isRight}
        disabled={isDisabled}
        aria-roledescription={t('sTypeSwitch')}
        aria-label={isRight ? right : left}
        aria-description={`${t('sHintToChange')} ${isRight ? left : right}`}
        onClick={() => onChange(!isRight)}
      />
      <span data-chosen={isRight}>{right}</span>
    </label>
  );
}
