import { useEffectEvent, useLayoutEffect } from 'react';
import { useNavigation } from '#core/navigation/screens';

/** Hears the keys that are pressed anywhere on a screen, while that is in view and no dialog lies on it. */
export function usePageKeys(handle: (key: string) => void): void {
  const hear = useEffectEvent((event: KeyboardEvent) => {
    const isCovered = useNavigation.getState().screens.at(-1)?.isDialog;
    if (isCovered || event.defaultPrevented || event.ctrlKey || event.metaKey || event.altKey) return;
    handle(event.key);
  });
  // Whoever types as soon as the screen is there loses no key.
  useLayoutEffect(() => {
    addEventListener('keydown', hear);
    return () => removeEventListener('keydown', hear);
  }, []);
}
