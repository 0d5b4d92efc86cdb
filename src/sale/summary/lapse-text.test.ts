import * as v from 'valibot';
import { afterEach, expect, test, vi } from 'vitest';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { registeredTicket } from '#records/tickets/read-ticket';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { lapseText } from './lapse-text';

afterEach(() => {
  vi.useRealTimers();
});

test.each([
  ['in time', '08:24', /^Your time to pay is up.* Your old ticket stays valid\.$/],
  ['too late', '08:26', /^It’s too late for the exchange\. Your old ticket stays valid\.$/],
  ['before their old train has arrived', '11:31', /^It’s too late for the exchange\.$/],
])(
  'whoever hasn’t paid for an exchange %s reads why they can’t, and what they still have',
  async (_, time, text) => {
    await setLanguage('en');
    await loadRoomTexts();
    vi.useFakeTimers({ now: new Date(`2026-05-10T${time}:00+02:00`), toFake: ['Date'] });
    const bought = { biletRodzaj: 1, biletSeria: 'WN', transakcjaNr: 4 };
    const ticket = v.parse(registeredTicket, bought);
    const travels = [{ travel: exampleTravel(gdansk, poznan), ticket, luggagePrices: {} }] as const;
    const exchanged = v.parse(purchasedTickets, [
      { ...bought, odcinki: [{ wyjazdData: '2026-05-10 08:30:00', przyjazdData: '2026-05-10 11:30:00' }] },
    ]);
    expect(lapseText({ travels, exchanged })).toMatch(text);
  },
);
