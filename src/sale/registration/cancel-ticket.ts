import * as v from 'valibot';
import { postSale } from '#core/gateway/sale-api';

/** Gives up what is held under a number. Places that were taken by themselves have a call of their own. */
export async function cancelTicket(transakcjaNr: number, hasOnlyPlaces = false): Promise<void> {
  const metoda = hasOnlyPlaces ? 'anulujRezerwacje' : 'anulujBilet';
  await postSale({ metoda, transakcjaNr }, v.object({}));
}
