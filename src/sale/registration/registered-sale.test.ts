import * as v from 'valibot';
import { expect, test } from 'vitest';
import { parseServiceDate } from '#core/time/warsaw-time';
import { registeredTicket } from '#records/tickets/read-ticket';
import { purchasedTickets } from '#records/tickets/ticket-group';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { heldUntil, isHeld, type RegisteredTravel, trainsWithoutSeat } from './registered-sale';

const travel = exampleTravel(gdansk, poznan);

function registered(czasNaOplacenie?: string): RegisteredTravel {
  const ticket = v.parse(registeredTicket, { biletRodzaj: 1, transakcjaNr: 5, czasNaOplacenie });
  return { travel, ticket, luggagePrices: {} };
}

test('both ways are held until the first of them lapses, as the clock shows it', () => {
  const travels = [registered('2026-05-10 08:31:10'), registered('2026-05-10 08:30:40')] as const;
  const times = ['2026-05-10 08:29:59', '2026-05-10 08:30:00'].map(parseServiceDate);
  expect(times.map((time) => isHeld({ travels, exchanged: [] }, time))).toEqual([true, false]);
});

test('an exchange is paid before it is too late to give the old ticket back', () => {
  const from = (wyjazdData: string) => ({ biletRodzaj: 1, transakcjaNr: 4, odcinki: [{ wyjazdData }] });
  const exchanged = v.parse(purchasedTickets, [
    from('2026-05-10 08:30:00'),
    // This way has gone back before.
    { ...from('2026-05-08 08:30:00'), zwrotData: '2026-05-07 12:00:00' },
    // A dog, which may name no trains, goes along with the journey.
    { biletRodzaj: 1, ofertaKod: 10, transakcjaNr: 6, waznoscBiletuOd: '2026-05-10 00:00:00' },
  ]);
  const sale = { travels: [registered('2026-05-10 08:35:10')], exchanged } as const;
  const times = ['2026-05-10 08:24:59', '2026-05-10 08:25:00'].map(parseServiceDate);
  expect(times.map((time) => isHeld(sale, time))).toEqual([true, false]);
  // That train may leave on another day, so it doesn't tell how long the new places are held.
  expect(heldUntil({ travels: [registered()], exchanged })).toBeUndefined();
});

test('a bus lacks no seat, and of several trains the one without is named', () => {
  const seat = { wagonNr: 5, miejsceNr: 14 };
  const by = (pociagKategoriaNazwa: string, pociagNr: number, ...miejsca: readonly object[]) => ({
    ...{ wyjazdData: '2026-05-10 08:00:00', pociagKategoriaNazwa, pociagNr, miejsca },
  });
  const lacking = (...odcinki: readonly object[]) =>
    trainsWithoutSeat({
      travel,
      ticket: v.parse(registeredTicket, { biletRodzaj: 1, transakcjaNr: 5, odcinki }),
    });
  expect(lacking(by('VXA', 1300, seat), by('ZKA', 801))).toEqual([]);
  expect(lacking(by('VXA', 1300, seat), by('VXC', 550))).toEqual(['VXC 550']);
});
