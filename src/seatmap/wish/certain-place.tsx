import type { TextKey } from '#core/texts/text-keys';
import { t } from '#core/texts/translations';
import { SwitchField } from '#design/fields/switch-field';
import { maskText } from '#design/fields/text/input-mask';
import { TextField } from '#design/fields/text/text-field';
import { validateRequired } from '#design/fields/text/validators';
import type { SeatPreference } from '#travel/travel';
import styles from './certain-place.module.css';

const ways = [
  { seatType: 'selected', name: 'certainPlace', seatLabel: 'seatNo' },
  { seatType: 'nextTo', name: 'nextToSomebody', seatLabel: 'seatNextToNo' },
] as const satisfies readonly { seatType: string; name: TextKey; seatLabel: TextKey }[];

/** Carriages and places are counted from 1. */
const wholeNumber = (text: string) => maskText('####', text.replace(/^0+/, ''));

interface Props {
  wish: SeatPreference;
  /** Whether somebody travels alone, and can say which place it shall be. */
  canNamePlace: boolean;
  onChange: (said: Partial<SeatPreference>) => void;
}

/** A place by its number, or the one next to somebody else's. */
export function CertainPlace({ wish, canNamePlace, onChange }: Props) {
  const numberField = (label: TextKey, part: 'carriage' | 'seat') => (
    <TextField
      label={t(label)}
      inputMode="numeric"
      autoComplete="off"
      format={wholeNumber}
      value={String(wish[part] || '')}
      onChange={(text) => onChange({ [part]: Number(text) })}
      isRequired
      validate={validateRequired}
    />
  );
  return (
    <div className={styles.ways}>
      {ways
        .filter(({ seatType }) => canNamePlace || seatType !== 'selected')
        .map(({ seatType, name, seatLabel }) => (
          <div key={seatType}>
            <SwitchField
              isSelected={wish.seatType === seatType}
              onChange={(isOn) => onChange({ seatType: isOn ? seatType : 'default' })}
            >
              {t(name)}
            </SwitchField>
            {wish.seatType === seatType && (
              <div className={styles.numbers}>
                {numberField('carriageNo', 'carriage')}
                {numberField(seatLabel, 'seat')}
              </div>
            )}
          </div>
        ))}
    </div>
  );
}
