import { queryClient } from '#core/queries';
import { tellFailure } from '#design/feedback/tell-failure';
import { availabilityKey } from '#journey/availability/seat-availability';
import { priceKey } from '#travel/pricing/price-check';
import { connectionsKey } from './found-connections';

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
    await queryClient.refetchQueries({ queryKey: [connectionsKey], type: 'active' }, { throwOnError: true });
  } catch (failure) {
    // What is on screen is still worth more than nothing.
    tellFailure(failure);
    return;
  }
  for (const key of [priceKey, availabilityKey]) void queryClient.resetQueries({ queryKey: [key] });
}

/** Whoever searches sees prices and free places as they are now. */
export function forgetPrices(): void {
  for (const key of [priceKey, availabilityKey]) queryClient.removeQueries({ queryKey: [key] });
}
