import { lazy, Suspense } from 'react';
import type { SheetProps } from './sheet-frame';

const SheetFrame = lazy(async () => ({ default: (await import('./sheet-frame')).SheetFrame }));

/** A panel that rises from the lower edge, in reach of the thumb: for choosing one thing out of many. */
export function Sheet(props: SheetProps) {
  return (
    <Suspense>
      <SheetFrame {...props} />
    </Suspense>
  );
}
