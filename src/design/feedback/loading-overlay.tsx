import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { createPortal } from 'react-dom';
import { create } from 'zustand';
import { type Answer, openDialog } from '#core/navigation/screens';
import { t } from '#core/texts/translations';
import { LoadingDots } from './loading-dots';
import styles from './loading-overlay.module.css';

/** What the traveller waits for, told by the newest text. */
const useWaiting = create<{ texts: readonly { text: ReactNode }[] }>(() => ({ texts: [] }));

/**
 * Covers the app with a text for as long as the work runs: for what mustn't be interrupted. Called again within the work, it
 * changes the text, which may come with a picture.
 */
export async function withLoadingOverlay<T>(
  work: () => Promise<T>,
  text: ReactNode = t('pleaseWait'),
): Promise<T> {
  const waiting = { text };
  useWaiting.setState(({ texts }) => ({ texts: [...texts, waiting] }));
  void cover();
  try {
    return await work();
  } finally {
    useWaiting.setState(({ texts }) => ({ texts: texts.filter((other) => other !== waiting) }));
  }
}

/** Whether it is in view, or will be at once. It isn't where a screen has opened above it, such as the login. */
let isCovered = false;

/** The back gesture closes every dialog, so this one comes back until the work is done. */
async function cover(): Promise<void> {
  if (isCovered) return;
  while (useWaiting.getState().texts.length > 0) {
    isCovered = true;
    await openDialog<void>((answer) => <LoadingOverlay answer={answer} />);
  }
  isCovered = false;
}

function LoadingOverlay({ answer }: { answer: Answer<void> }) {
  const text = useWaiting(({ texts }) => texts.at(-1)?.text);
  const dialog = useRef<HTMLDialogElement>(null);
  useLayoutEffect(() => {
    const shown = dialog.current;
    shown?.showModal();
    isCovered = true;
    return () => {
      shown?.close();
      isCovered = false;
    };
  }, []);
  const done = text === undefined;
  useLayoutEffect(() => {
    if (done) answer();
  }, [done, answer]);
  return createPortal(
    <dialog
      ref={dialog}
      className={styles.overlay}
      closedby="none"
      onCancel={(event) => event.preventDefault()}
      data-react-aria-top-layer="true"
    >
      <div role="status">{text}</div>
      <LoadingDots />
    </dialog>,
    document.body,
  );
}
