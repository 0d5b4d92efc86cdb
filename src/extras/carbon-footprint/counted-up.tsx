import { useEffect, useState } from 'react';
import styles from './comparison.module.css';

interface Props {
  number: number;
  format: (number: number) => string;
  isCounting: boolean;
}

/** A number that begins at 0 and is reached after a second. */
export function CountedUp({ number, format, isCounting }: Props) {
  const [progress, setProgress] = useState(0);
  useEffect(() => {
    if (!isCounting) return;
    // Moves nothing itself, but knows the way from slow to fast and back.
    const easing = 'cubic-bezier(0.785, 0.135, 0.15, 0.86)';
    const counting = new Animation(new KeyframeEffect(null, null, { duration: 1_000, easing, fill: 'both' }));
    let frame = 0;
    const follow = () => {
      setProgress(counting.effect?.getComputedTiming().progress ?? 1);
      if (counting.playState !== 'finished') frame = requestAnimationFrame(follow);
    };
    counting.play();
    follow();
    return () => {
      cancelAnimationFrame(frame);
      counting.cancel();
    };
  }, [isCounting]);
  const shown = isCounting ? Math.round(number * progress) : number;
  return (
    <span className={styles.number} style={{ minWidth: `${String(number).length}ch` }}>
      {format(shown)}
    </span>
  );
}
