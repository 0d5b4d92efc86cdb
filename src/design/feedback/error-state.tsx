import type { ReactNode } from 'react';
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
  return (
    <EmptyState icon="alert" text={errorText(error)} role="alert">
      <Button variant="secondary" onPress={onRetry}>
        {t('tryAgain')}
      </Button>
      {children}
    </EmptyState>
  );
}
