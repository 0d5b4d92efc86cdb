const mark = 'take-over';

/** Starts the app anew in this window and takes it from the one that has it. */
export function takeOver(): void {
  sessionStorage.setItem(mark, 'yes');
  location.reload();
}

/** Whether this start was asked to take the app from another window; the next one isn't. */
export function isTakingOver(): boolean {
  const asked = sessionStorage.getItem(mark) !== null;
  sessionStorage.removeItem(mark);
  return asked;
}
