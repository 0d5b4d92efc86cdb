import { errorText } from '../../core/gateway/error-text';
import { logException } from '../../core/reports/log';
import { showNotice } from './notices';

/** Tells the traveller, in words that help, that something they wanted has failed. */
export function tellFailure(failure: unknown): void {
  logException(failure);
  showNotice({ level: 'error', text: errorText(failure) });
}
