import { lazy, Suspense } from 'react';
import type { DialogProps } from './dialog-frame';

const DialogFrame = lazy(async () => ({ default: (await import('./dialog-frame')).DialogFrame }));

/** A dialog above the page. What it is made of is loaded with the first one, as no page needs it at its start. */
export function Dialog(props: DialogProps) {
  return (
    <Suspense>
      <DialogFrame {...props} />
    </Suspense>
  );
}
