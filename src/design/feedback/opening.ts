import { useState } from 'react';
import { tellFailure } from './tell-failure';

/** For a field that opens a sheet: never two at once, and the traveller is told when it can't be opened. */
export function useOpening(work: () => Promise<unknown>) {
  const [isOpen, setIsOpen] = useState(false);
  const open = async () => {
    if (isOpen) return;
    setIsOpen(true);
    try {
      await work();
    } catch (failure) {
      tellFailure(failure);
    } finally {
      setIsOpen(false);
    }
  };
  return { isOpen, open };
}
