import { useEffect, useState } from 'react';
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
  const { id, level, text, title = '', duration = 20_000 } = notice;
  const texts = typeof text === 'string' ? [text] : text;
  const [place, setPlace] = useState(0);
  useEffect(() => {
    const timer = setTimeout(() => drop(id), duration);
    return () => clearTimeout(timer);
  }, [id, duration]);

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
      <IconButton icon="x" label={t('close')} hint={t('sHintToClose')} onPress={goOn} />
    </section>
  );
}
