import { Activity, type FocusEvent, type ReactNode, Suspense, useEffect, useRef } from 'react';
import { closeFrom, useNavigation } from '#core/navigation/screens';
import { tellFailure } from '#design/feedback/tell-failure';
import { LoadingPage } from '#design/frame/loading-page';
import { ScreenBoundary } from './screen-boundary';
import styles from './screen-stack.module.css';

/**
 * Shows the newest screen above the page, with the dialogs that lie on it. The screens below stay alive with what was typed
 * in them, but rest.
 */
export function ScreenStack({ children }: { children: ReactNode }) {
  const screens = useNavigation((navigation) => navigation.screens);
  const inView = screens.findLastIndex(({ isDialog }) => !isDialog);
  return (
    <>
      <Layer visible={inView < 0}>{children}</Layer>
      {screens.map(({ id, draw, isDialog }, place) => (
        <ScreenBoundary key={id} onFailure={(failure) => giveUp(id, failure)}>
          {isDialog ? (
            <Activity mode={place > inView ? 'visible' : 'hidden'}>{draw()}</Activity>
          ) : (
            <Layer visible={place === inView}>{draw()}</Layer>
          )}
        </ScreenBoundary>
      ))}
    </>
  );
}

/** Nobody can go on with a screen that can't be shown. What it was opened from is still there. */
function giveUp(id: number, failure: unknown): void {
  closeFrom(id);
  tellFailure(failure);
}

function Layer({ visible, children }: { visible: boolean; children: ReactNode }) {
  return (
    <Activity mode={visible ? 'visible' : 'hidden'}>
      <Suspense fallback={<LoadingPage />}>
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
  useEffect(() => {
    if (frame.current?.contains(document.activeElement)) return;
    (last.current ?? frame.current)?.focus({ preventScroll: true });
  }, []);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it only remembers where the focus was
    <div ref={frame} className={styles.layer} tabIndex={-1} onFocus={keep}>
      {children}
    </div>
  );
}
