import { type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { create } from 'zustand';
import { t } from '#core/texts/translations';
import { IconButton } from '#design/icons/icon-button';
import type { MessageLevel } from './message-box';
import styles from './notices.module.css';

interface Notice {
  readonly level: MessageLevel;
  /** Several texts are turned over one by one. */
  readonly text: string | readonly string[];
  readonly title?: string;
  /** How long it stays, in milliseconds. */
  readonly duration?: number;
  /** Whether it steps aside while there is something else to tell, as one that stays for long should. */
  readonly givesWay?: boolean;
  /** What the traveller can do about it. It gets the focus, so that it's in reach of a keyboard too. */
  readonly action?: { readonly label: string; readonly run: () => void };
}

interface QueuedNotice extends Notice {
  readonly id: number;
}

const useNotices = create<{ notices: readonly QueuedNotice[] }>(() => ({ notices: [] }));

let lastId = 0;

/**
 * Tells the traveller something in passing; what it returns takes that away again. Notices wait for one another, and one
 * that says the same as another takes its place.
 */
export function showNotice(notice: Notice): () => void {
  lastId += 1;
  const queued = { ...notice, id: lastId };
  const isSame = ({ text }: Notice) => String(text) === String(notice.text);
  useNotices.setState(({ notices }) => ({
    notices: notices.some(isSame)
      ? notices.map((other) => (isSame(other) ? queued : other))
      : [...notices, queued],
  }));
  return () => drop(queued.id);
}

function drop(id: number): void {
  useNotices.setState(({ notices }) => ({ notices: notices.filter((notice) => notice.id !== id) }));
}

/** Shows the notices, and reads them out: the live region has to be there before the first one comes. */
export function Notices() {
  const notice = useNotices(({ notices }) => notices.find(({ givesWay }) => !givesWay) ?? notices[0]);
  return (
    // React Aria leaves it in reach while a dialog is open.
    <div className={styles.region} role="status" data-react-aria-top-layer="true">
      {notice && <NoticeBanner key={notice.id} notice={notice} />}
    </div>
  );
}

function NoticeBanner({ notice }: { notice: QueuedNotice }) {
  const { id, level, text, title = '', duration = 20_000, action } = notice;
  const texts = typeof text === 'string' ? [text] : text;
  const [place, setPlace] = useState(0);
  useEffect(() => {
    const timer = setTimeout(() => drop(id), duration);
    return () => clearTimeout(timer);
  }, [id, duration]);
  const actionButton = useRef<HTMLButtonElement>(null);
  useBorrowedFocus(actionButton);

  const total = texts.length;
  const counter = total > 1 && t('idxOfTotal', { idx: place + 1, total });
  const goOn = () => (place + 1 < total ? setPlace(place + 1) : drop(id));
  return (
    <section className={`${styles.notice} ${styles[level]}`} aria-label={t('message')}>
      {(title || counter) && (
        <h2>
          {title || t('message')} <small>{counter}</small>
        </h2>
      )}
      <p className={styles.text}>{texts[place]}</p>
      {action && (
        <button ref={actionButton} type="button" className={styles.action} onClick={action.run}>
          {action.label}
        </button>
      )}
      <IconButton icon="x" label={t('close')} hint={t('sHintToClose')} onPress={goOn} />
    </section>
  );
}

/** Gives the focus to the action of a notice, and back when the notice goes with it. */
function useBorrowedFocus(action: RefObject<HTMLButtonElement | null>): void {
  useLayoutEffect(() => {
    const notice = action.current?.parentElement;
    const before = document.activeElement;
    action.current?.focus();
    return () => {
      if (!notice?.contains(document.activeElement) || !(before instanceof HTMLElement)) return;
      // What the notice has done may first have to make it a control again.
      queueMicrotask(() => before.focus());
    };
  }, [action]);
}
