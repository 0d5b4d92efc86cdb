import { createRef, type RefObject, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { create } from 'zustand';
import { useNavigation } from '#core/navigation/screens';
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
  /** Whether it is about the app as a whole, and so stays when the traveller goes elsewhere. */
  readonly isAboutApp?: boolean;
  /** What the traveller can do about it. It gets the focus, so that it's in reach of a keyboard too. */
  readonly action?: { readonly label: string; readonly run: () => void };
}

interface QueuedNotice extends Notice {
  readonly id: number;
}

const useNotices = create<{ notices: readonly QueuedNotice[] }>(() => ({ notices: [] }));

let lastId = 0;

/** Those that tell of the very change which is just being made. Whoever closes a screen with a word tells it to the next one. */
const newIds = new Set<number>();

/**
 * Tells the traveller something in passing; what it returns takes that away again. Notices wait for one another, and one
 * that says the same as another takes its place. Each goes with the screen that it was told on.
 */
export function showNotice(notice: Notice): () => void {
  lastId += 1;
  const queued = { ...notice, id: lastId };
  newIds.add(queued.id);
  setTimeout(() => newIds.delete(queued.id));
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

/** Takes away what was told of something that is no longer in view. */
function dropOutdated(): void {
  useNotices.setState(({ notices }) => ({
    notices: notices.filter(({ id, isAboutApp }) => isAboutApp || newIds.has(id)),
  }));
}

useNavigation.subscribe((now, before) => {
  if (screenInView(now) !== screenInView(before)) dropOutdated();
});

function screenInView({ place, screens }: ReturnType<typeof useNavigation.getState>): number | string {
  return screens.findLast(({ isDialog }) => !isDialog)?.id ?? place;
}

/** For a screen that shows one thing after another: what was told of the one before goes with it. */
export function useNoticesAbout(subject: string): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the end of the subject that matters
  useLayoutEffect(() => dropOutdated, [subject]);
}

const region = createRef<HTMLDivElement>();

/** Lets the notices float above the foot of the page, which is so many pixels high. Only their own style changes for that. */
export function liftNotices(foot: number): void {
  region.current?.style.setProperty('--foot', `${foot}px`);
}

/** Shows the notices, and reads them out: the live region has to be there before the first one comes. */
export function Notices() {
  const notice = useNotices(({ notices }) => notices.find(({ givesWay }) => !givesWay) ?? notices[0]);
  return (
    // React Aria leaves it in reach while a dialog is open.
    <div ref={region} className={styles.region} role="status" data-react-aria-top-layer="true">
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
