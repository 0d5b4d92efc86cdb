import { useState } from 'react';
import { errorText } from '../../core/gateway/error-text';
import { logException } from '../../core/reports/log';
import { showNotice } from './notices';

/** For a field that opens a sheet: never two at once, and the traveller is told when it can't be opened. */
export function useOpening(work: () => Promise<unknown>) {
  const [isOpen, setIsOpen] = useState(false);
  const open = async () => {
    if (isOpen) return;
    setIsOpen(true);
    try {
      await work();
    } catch (failure) {
      logException(failure);
      showNotice({ level: 'error', text: errorText(failure) });
    } finally {
      setIsOpen(false);
    }
  };
  return { isOpen, open };
}
