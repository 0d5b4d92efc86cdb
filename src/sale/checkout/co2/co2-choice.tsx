import { openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { useOpening } from '#design/feedback/opening';
import { Checkbox } from '#design/fields/checkbox';
import { Icon } from '#design/icons/icon';
import styles from './co2-choice.module.css';
import { Co2Sheet } from './co2-sheet';

interface Props {
  /** In grosze; 0 for nothing. */
  amount: number;
  onChange: (amount: number) => void;
}

/** Lets the traveller make up for the CO2 of their journey. */
export function Co2Choice({ amount, onChange }: Props) {
  const { open: choose } = useOpening(async () => {
    const chosen = await openDialog<number>((answer) => <Co2Sheet answer={answer} />);
    if (chosen) onChange(chosen);
  });
  return (
    <Checkbox isSelected={amount > 0} onChange={(wants) => (wants ? choose() : onChange(0))}>
      <span className={styles.label}>
        {t('co2Compensation')}
        <Icon name="carbonLeaf" />
      </span>
    </Checkbox>
  );
}
