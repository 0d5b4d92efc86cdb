import { useState } from 'react';

/**
 * Tells which months of a calendar are in view or may soon be scrolled there, by their `data-month`. A calendar may have
 * more than a thousand, and drawing them all would keep the traveller waiting.
 */
export function useNearMonths() {
  const [near, setNear] = useState<ReadonlySet<string>>(() => new Set());
  const [watch] = useState(() => {
    const observer = new IntersectionObserver((changes) => setNear((known) => update(known, changes)), {
      scrollMargin: '100%',
    });
    return (month: HTMLElement | null) => {
      if (month) observer.observe(month);
    };
  });
  return { near, watch };
}

function update(known: ReadonlySet<string>, changes: readonly IntersectionObserverEntry[]) {
  const near = new Set(known);
  for (const { target, isIntersecting } of changes) {
    const { month = '' } = (target as HTMLElement).dataset;
    if (isIntersecting) near.add(month);
    else near.delete(month);
  }
  return near;
}
