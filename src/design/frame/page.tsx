import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react';
import { liftNotices } from '#design/feedback/notices';
import { BreakBanner } from './break-banner';
import styles from './page.module.css';
import { PullToRefresh } from './pull-to-refresh';
import { ScreenHeader, type ScreenHeaderProps } from './screen-header';
import { useLowScreen } from './use-low-screen';

interface Props extends ScreenHeaderProps {
  children: ReactNode;
  /** Stays in reach of the thumb below the content: a `BottomBar` or an `ActionBar`. */
  footer?: ReactNode;
  /** Lets the content be pulled down to ask for it anew. */
  onRefresh?: () => Promise<unknown>;
}

/** The frame of every screen. Main places have nowhere to go back to, all others say how they are left. */
export function Page({ children, footer, onRefresh, ...header }: Props) {
  const foot = useRef<HTMLElement>(null);
  useFootHeight(foot);
  const isLow = useLowScreen();
  /** Scrolls along on a low screen, and stays in view on all others. */
  const top = (
    <div className={styles.top}>
      <ScreenHeader {...header} />
    </div>
  );
  const content = (
    <>
      {isLow && top}
      <main className={styles.content}>{children}</main>
    </>
  );
  return (
    <div className={styles.page}>
      {!isLow && top}
      {onRefresh ? (
        <PullToRefresh className={styles.scroll} onRefresh={onRefresh}>
          {content}
        </PullToRefresh>
      ) : (
        <div className={styles.scroll}>{content}</div>
      )}
      <footer ref={foot} className={styles.foot}>
        <BreakBanner />
        {footer}
      </footer>
    </div>
  );
}

/** Keeps the notices above the foot of the page in view. */
function useFootHeight(foot: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => {
    const observer = new ResizeObserver(([entry]) => liftNotices(entry?.borderBoxSize[0]?.blockSize ?? 0));
    if (foot.current) observer.observe(foot.current);
    return () => {
      observer.disconnect();
      liftNotices(0);
    };
  }, [foot]);
}
