import { useSyncExternalStore } from 'react';

/** That of a phone on its side; upright, none is so wide. */
const lowScreen = () => matchMedia('(height < 480px) and (width > 480px)');

function followScreen(onChange: () => void): () => void {
  const screen = lowScreen();
  screen.addEventListener('change', onChange);
  return () => screen.removeEventListener('change', onChange);
}

/** Whether header and foot together would leave hardly any room for what stands between them. */
export function useLowScreen(): boolean {
  return useSyncExternalStore(followScreen, () => lowScreen().matches);
}
