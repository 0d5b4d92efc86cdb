import { type RefObject, useLayoutEffect, useRef } from 'react';

/** Leads the focus to another control of a group, found by a selector, when the one that had it has gone. */
export function useKeptFocus(group: RefObject<HTMLElement | null>, control: string) {
  const isInside = useRef(false);
  useLayoutEffect(() => {
    if (!isInside.current || group.current?.contains(document.activeElement)) return;
    group.current?.querySelector<HTMLElement>(control)?.focus({ preventScroll: true });
  });
  return {
    onFocus: () => {
      isInside.current = true;
    },
    onBlur: () => {
      isInside.current = false;
    },
  };
}
