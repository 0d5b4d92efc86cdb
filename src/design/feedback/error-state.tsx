import { type ReactNode, type RefObject, useLayoutEffect, useRef } from 'react';
import { errorText } from '#core/gateway/error-text';
import { t } from '#core/texts/translations';
import { Button } from '#design/button';
import { EmptyState } from './empty-state';

interface Props {
  error: unknown;
  /** Asks again; the button is busy until it settles. */
  onRetry: () => unknown;
  /** What the traveller can do instead. */
  children?: ReactNode;
}

/** Stands in the place of what couldn't be loaded. */
export function ErrorState({ error, onRetry, children }: Props) {
  const state = useRef<HTMLDivElement>(null);
  useFocusLeftBehind(state);
  return (
    <EmptyState ref={state} icon="alert" text={errorText(error)} role="alert">
      <Button variant="secondary" onPress={onRetry}>
        {t('tryAgain')}
      </Button>
      {children}
    </EmptyState>
  );
}

/** When it goes, as it does at another try, the focus stays near: on the part of the page that it stood in. */
function useFocusLeftBehind(state: RefObject<HTMLElement | null>): void {
  useLayoutEffect(() => {
    const left = state.current;
    const around = left?.parentElement?.closest<HTMLElement>('[tabindex]');
    return () => {
      if (!left?.contains(document.activeElement)) return;
      queueMicrotask(() => {
        // A screen that rests keeps it, and its focus.
        if (!left.isConnected) around?.focus({ preventScroll: true });
      });
    };
  }, [state]);
}
