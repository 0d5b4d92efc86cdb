import { type ReactNode, type TouchEvent, useRef, useState } from 'react';
import { LoadingDots } from '../feedback/loading-dots';
import { Icon } from '../icons/icon';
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
  const start = useRef<number>(undefined);
  const [pulled, setPulled] = useState(0);
  const [isRefreshing, setIsRefreshing] = useState(false);

  const begin = ({ currentTarget, touches }: TouchEvent) => {
    const canPull = currentTarget.scrollTop <= 0 && touches.length === 1 && !isRefreshing;
    start.current = canPull ? touches[0]?.clientY : undefined;
  };
  const pull = ({ currentTarget, touches }: TouchEvent) => {
    const finger = touches[0];
    if (start.current === undefined || !finger) return;
    const way = currentTarget.scrollTop > 0 ? 0 : finger.clientY - start.current;
    setPulled(Math.min(distance, Math.max(0, way / 2)));
  };
  const release = async () => {
    start.current = undefined;
    setPulled(0);
    if (pulled < distance) return;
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
