import { Suspense } from 'react';
import { room } from '#core/navigation/room';
import type { SheetProps } from './sheet-frame';

const SheetFrame = room('SheetFrame', () => import('./sheet-frame'));

/** Has the code fetched that is needed to open one, for whoever may soon be asked something. */
export async function fetchSheet(): Promise<void> {
  await SheetFrame.fetch().catch(() => undefined);
}

/** A panel that rises from the lower edge, in reach of the thumb: for choosing one thing out of many. */
export function Sheet(props: SheetProps) {
  return (
    <Suspense>
      <SheetFrame {...props} />
    </Suspense>
  );
}
