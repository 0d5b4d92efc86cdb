import styles from './announce.module.css';

let region: HTMLElement | undefined;

/** Has the screen reader say what it wouldn't notice by itself. */
export function announce(text: string): void {
  region ??= addRegion();
  const line = document.createElement('p');
  region.append(line);
  // What a region held when the screen reader met it stays unsaid, so the text follows a moment later.
  setTimeout(() => {
    line.textContent = text;
  }, 100);
  setTimeout(() => line.remove(), 7_000);
}

function addRegion(): HTMLElement {
  const added = document.createElement('div');
  added.className = styles.region ?? '';
  added.ariaLive = 'polite';
  // Keeps React Aria from hiding it while a dialog is open.
  added.dataset.liveAnnouncer = 'true';
  document.body.append(added);
  return added;
}
