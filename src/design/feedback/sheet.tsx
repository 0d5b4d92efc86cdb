import { Suspense } from 'react';
import { room } from '#core/navigation/room';
import type { SheetProps } from './sheet-frame';

const SheetFrame = room('SheetFrame', () => import('./sheet-frame'));

/** A panel that rises from the lower edge, in reach of the thumb: for choosing one thing out of many. */
export function Sheet(props: SheetProps) {
  return (
    <Suspense>
      <SheetFrame {...props} />
    </Suspense>
  );
}
