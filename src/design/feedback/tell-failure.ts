import { errorText } from '#core/gateway/error-text';
import { logException } from '#core/reports/log';
import { showNotice } from './notices';

/** Tells the traveller, in words that help, that something they wanted has failed. What it returns takes that away again. */
export function tellFailure(failure: unknown, text = errorText(failure)): () => void {
  logException(failure);
  const takeBack = showNotice({ level: 'error', text });
  // What failed without a network can be tried again as soon as there is one.
  if (navigator.onLine === false) addEventListener('online', takeBack, { once: true });
  return takeBack;
}
