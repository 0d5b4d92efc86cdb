import { type ReactNode, type TouchEvent, useRef, useState } from 'react';
import { LoadingDots } from '#design/feedback/loading-dots';
import { Icon } from '#design/icons/icon';
import styles from './pull-to-refresh.module.css';

interface Props {
  className: string | undefined;
  /** Its indicator stays until this settles. */
  onRefresh: () => Promise<unknown>;
  children: ReactNode;
}

/** How far the indicator comes down, in pixels. The finger moves twice as far. */
const distance = 40;

/** Scrolls its content; drawn further down from its beginning, it has everything asked for anew. */
export function PullToRefresh({ className, onRefresh, children }: Props) {
  /** Where the finger began, and how far it has drawn. What is on screen may lag behind it. */
  const draw = useRef<{ start: number; pulled: number }>(undefined);
  const [pulled, setPulled] = useState(0);
  const [isRefreshing, setIsRefreshing] = useState(false);

  const begin = ({ currentTarget, touches }: TouchEvent) => {
    const finger = touches.length === 1 && touches[0];
    const canPull = finger && currentTarget.scrollTop <= 0 && !isRefreshing;
    draw.current = canPull ? { start: finger.clientY, pulled: 0 } : undefined;
  };
  const pull = ({ currentTarget, touches }: TouchEvent) => {
    const finger = touches[0];
    if (!draw.current || !finger) return;
    const way = currentTarget.scrollTop > 0 ? 0 : finger.clientY - draw.current.start;
    draw.current.pulled = Math.min(distance, Math.max(0, way / 2));
    setPulled(draw.current.pulled);
  };
  const release = async () => {
    const isFarEnough = draw.current?.pulled === distance;
    draw.current = undefined;
    setPulled(0);
    if (!isFarEnough) return;
    setIsRefreshing(true);
    try {
      await onRefresh();
    } finally {
      setIsRefreshing(false);
    }
  };

  return (
    <div
      className={className}
      onTouchStart={begin}
      onTouchMove={pull}
      onTouchEnd={release}
      onTouchCancel={() => setPulled(0)}
    >
      {(pulled > 0 || isRefreshing) && (
        <div className={styles.indicator} aria-hidden="true">
          <span
            style={{ translate: `0 ${isRefreshing ? distance : pulled}px` }}
            data-ready={pulled === distance}
          >
            {isRefreshing ? <LoadingDots /> : <Icon name="down" />}
          </span>
        </div>
      )}
      {children}
    </div>
  );
}
