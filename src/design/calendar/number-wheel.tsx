import { useEffectEvent, useId, useLayoutEffect, useRef } from 'react';
import styles from './number-wheel.module.css';

interface Props {
  label: string;
  values: readonly number[];
  value: number;
  onChange: (value: number) => void;
}

/** Numbers that turn under the thumb. The one that comes to rest in the middle is chosen. */
export function NumberWheel({ label, values, value, onChange }: Props) {
  const wheel = useRef<HTMLDivElement>(null);
  const name = useId();

  /** Three numbers are in view, or none at all while the window has no size, as it can happen in the background. */
  const rowHeight = () => Math.round((wheel.current?.clientHeight ?? 0) / 3);
  const turnTo = (place: number, behavior: ScrollBehavior) =>
    wheel.current?.scrollTo({ top: place * rowHeight(), behavior });
  const readMiddle = () => {
    const middle = values[Math.round((wheel.current?.scrollTop ?? 0) / rowHeight())];
    if (middle !== undefined && middle !== value) onChange(middle);
  };

  // A wheel that was hidden below another screen has lost its place, and takes it again when it returns.
  const turnToValue = useEffectEvent(() => turnTo(values.indexOf(value), 'instant'));
  useLayoutEffect(() => {
    turnToValue();
  }, []);

  return (
    <div ref={wheel} className={styles.wheel} role="radiogroup" aria-label={label} onScroll={readMiddle}>
      {values.map((number, place) => (
        <label key={number}>
          <input
            type="radio"
            name={name}
            checked={number === value}
            onChange={() => turnTo(place, 'smooth')}
          />
          {number}
        </label>
      ))}
    </div>
  );
}
