import { Suspense } from 'react';
import { room } from '#core/navigation/room';
import type { DialogProps } from './dialog-frame';

const DialogFrame = room('DialogFrame', () => import('./dialog-frame'));

/** A dialog above the page. What it is made of is loaded with the first one, as no page needs it at its start. */
export function Dialog(props: DialogProps) {
  return (
    <Suspense>
      <DialogFrame {...props} />
    </Suspense>
  );
}
