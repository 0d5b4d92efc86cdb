import { queryClient } from '#core/queries';
import type { SeatMapSource } from '#seatmap/data/seat-map-source';

/** Sends the question for a carriage on its way before the phone is busy with showing that it's coming. */
export async function askAhead(carriage: ReturnType<SeatMapSource['carriage']>): Promise<void> {
  void queryClient.prefetchQuery(carriage);
  await new Promise((resolve) => setTimeout(resolve));
}
