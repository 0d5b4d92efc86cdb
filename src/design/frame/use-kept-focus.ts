import { type RefObject, useLayoutEffect, useRef } from 'react';

/** Leads the focus to another control of a group, found by a selector, when the one that had it has gone. */
export function useKeptFocus(group: RefObject<HTMLElement | null>, control: string) {
  const isInside = useRef(false);
  useLayoutEffect(() => {
    if (isInside.current && !group.current?.contains(document.activeElement)) focusControl(group, control);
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

/** Where a group has no such control any more, the focus stays near. */
export function focusControl({ current: group }: RefObject<HTMLElement | null>, control: string): void {
  const goal = group?.querySelector<HTMLElement>(control) ?? group?.closest<HTMLElement>('[tabindex]');
  goal?.focus({ preventScroll: true });
}
