import { Activity, type FocusEvent, type ReactNode, Suspense, useCallback, useEffect, useRef } from 'react';
import { closeFrom, useNavigation } from '#core/navigation/screens';
import { LoadingPage } from '#design/frame/loading-page';
import styles from './screen-stack.module.css';

/**
 * Shows the newest screen above the page, with the dialogs that lie on it. The screens below stay alive with what was typed
 * in them, but rest. Another page gets the focus as a screen does.
 */
export function ScreenStack({ page, children }: { page: string; children: ReactNode }) {
  const screens = useNavigation((navigation) => navigation.screens);
  const inView = screens.findLastIndex(({ isDialog }) => !isDialog);
  return (
    <>
      <Layer key={page} visible={inView < 0}>
        {children}
      </Layer>
      {screens.map(({ id, draw, isDialog }, place) =>
        isDialog ? (
          <Activity key={id} mode={place > inView ? 'visible' : 'hidden'}>
            {draw()}
          </Activity>
        ) : (
          <Layer key={id} visible={place === inView} onLeave={() => closeFrom(id)}>
            {draw()}
          </Layer>
        ),
      )}
    </>
  );
}

interface LayerProps {
  visible: boolean;
  onLeave?: () => void;
  children: ReactNode;
}

function Layer({ visible, onLeave, children }: LayerProps) {
  return (
    <Activity mode={visible ? 'visible' : 'hidden'}>
      <Suspense fallback={<LoadingPage onLeave={onLeave} />}>
        <FocusKeeper>{children}</FocusKeeper>
      </Suspense>
    </Activity>
  );
}

/** Gives the focus to a screen that comes into view, and back to where it was when the screen returns. */
function FocusKeeper({ children }: { children: ReactNode }) {
  const frame = useRef<HTMLDivElement>(null);
  const last = useRef<HTMLElement>(null);
  const keep = (event: FocusEvent<HTMLElement>) => {
    last.current = event.target;
  };
  const giveBack = useCallback(() => {
    const control = last.current?.isConnected ? last.current : frame.current;
    control?.focus({ preventScroll: true });
  }, []);
  useEffect(() => {
    if (!frame.current?.contains(document.activeElement)) giveBack();
  }, [giveBack]);
  const isCovered = useNavigation(({ screens }) => screens.at(-1)?.isDialog ?? false);
  useEffect(() => {
    if (isCovered) return;
    // By then the dialog has given it back or, if what had it is gone, whoever asked has found something near it.
    const timer = setTimeout(() => document.activeElement === document.body && giveBack(), 100);
    return () => clearTimeout(timer);
  }, [isCovered, giveBack]);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only remembers where the focus was
    <div ref={frame} className={styles.layer} tabIndex={-1} onFocus={keep}>
      {children}
    </div>
  );
}
