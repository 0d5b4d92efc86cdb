import * as v from 'valibot';
import { formatApiDate, now } from '../../src/core/time/warsaw-time';
import { purchasedTickets } from '../../src/records/tickets/ticket-group';
import { findPurchasePage } from '../../src/store/ticket-lists';
import { storeTicketGroup } from '../../src/store/ticket-store';

const stationCodes = [242, 40, 248, 1409, 1015];

/** Stores purchases of somebody: one for a train that runs now, and before it one for each half a day. */
export async function fillWallet(userId: number, purchases: number, codePicture: string): Promise<void> {
  const start = now().subtract({ hours: 1 });
  for (let place = 0; place < purchases; place++) {
    const departure = start.subtract({ hours: 12 * place });
    const ticket = {
      biletRodzaj: 1,
      ofertaKod: 1,
      transakcjaNr: place + 1,
      biletSeria: 'WN',
      biletNr: 5_000_001 + place,
      sprzedazData: formatApiDate(departure.subtract({ hours: 30 })),
      cena: 12_793,
      kod2D: codePicture,
      podrozni: [{ kodZakupowyZnizki: 1010 }],
      odcinki: [
        {
          wyjazdData: formatApiDate(departure),
          przyjazdData: formatApiDate(departure.add({ hours: 4 })),
          stacjaOdKod: stationCodes[place % 5],
          stacjaDoKod: stationCodes[(place + 1) % 5],
          pociagKategoriaNazwa: 'VXA',
          pociagNr: 1000 + (place % 90),
          klasa: 2,
          miejsca: [{ wagonNr: 12, miejsceNr: 1 + (place % 90) }],
        },
      ],
    };
    await storeTicketGroup({ userId, tickets: v.parse(purchasedTickets, [ticket]) });
  }
}

/** How long it takes to find what was typed in all purchases of somebody. */
export async function searchWallet(userId: number, search: string): Promise<number> {
  const start = performance.now();
  const { total } = await findPurchasePage(userId, { search, offset: 0 });
  if (total === 0) throw new Error(`There is no ${search} in the wallet`);
  return performance.now() - start;
}
