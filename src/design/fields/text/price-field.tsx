/*
 * Sets one price limit by typing or with a slider. Typed text is a draft that stays in here until
 * the field is left or Enter is pressed, and only then reaches `onChange` as a number. The slider
 * drops the draft and reports each move at once.
 */
import { type CSSProperties, useState } from 'react';
import styles from './price-field.module.css';
import { TextField } from './text-field';
import { readPriceLimit } from './typed-price';
import { inTurn, maxPrice, validateMaxPrice, validateNumeric, validateRequired } from './validators';

interface Props {
  label: string;
  /** In whole złoty. */
  value: number;
  onChange: (value: number) => void;
}

const validate = inTurn(validateRequired, validateNumeric, validateMaxPrice);

/** The highest price that a traveller wants to pay, typed or moved with the thumb. */
export function PriceField({ label, value, onChange }: Props) {
  // Undefined means that there is no draft and `value` is shown. An empty string is a draft, so
  // the field can be emptied without the old price coming back.
  const [typed, setTyped] = useState<string>();
  const takeTyped = () => {
    // "49,90" is reported as 50 and "450" as 300. Unreadable text stays in the field, and without
    // a draft nothing is reported, so leaving after Enter doesn't report twice.
    const limit = readPriceLimit(typed ?? '');
    if (limit === undefined) return;
    setTyped(undefined);
    onChange(limit);
  };
  const move = (limit: number) => {
    setTyped(undefined);
    onChange(limit);
  };
  return (
    <div className={styles.price}>
      <TextField
        label={label}
        value={typed ?? String(value)}
        onChange={setTyped}
        validate={validate}
        checksEarly
        inputMode="numeric"
        onBlur={takeTyped}
        onKeyDown={({ key }) => key === 'Enter' && takeTyped()}
        trailing={
          <>
            zł
            <input
              type="range"
              className={styles.slider}
              aria-label={label}
              aria-valuetext={`${value} zł`}
              max={maxPrice}
              value={value}
              style={{ '--share': value / maxPrice } as CSSProperties}
              onChange={(event) => move(event.target.valueAsNumber)}
            />
          </>
        }
      />
    </div>
  );
}
