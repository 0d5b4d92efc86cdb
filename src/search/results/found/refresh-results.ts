import { queryClient } from '#core/queries';
import { tellFailure } from '#design/feedback/tell-failure';

let refreshing: Promise<void> | undefined;

/** Searches anew, and then asks anew for all prices and free places. Whoever asks meanwhile waits for the same. */
export function refreshResults(): Promise<void> {
  refreshing ??= refresh().finally(() => {
    refreshing = undefined;
  });
  return refreshing;
}

async function refresh(): Promise<void> {
  try {
    await queryClient.refetchQueries({ queryKey: ['connections'], type: 'active' }, { throwOnError: true });
  } catch (failure) {
    // What is on screen is still worth more than nothing.
    tellFailure(failure);
    return;
  }
  for (const kind of ['price', 'availability']) void queryClient.resetQueries({ queryKey: [kind] });
}
