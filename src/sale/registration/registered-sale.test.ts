import * as v from 'valibot';
import { expect, test } from 'vitest';
import { parseServiceDate } from '#core/time/warsaw-time';
import { registeredTicket } from '#records/tickets/read-ticket';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { isHeld, type RegisteredTravel, trainsWithoutSeat } from './registered-sale';

const travel = exampleTravel(gdansk, poznan);

function heldUntil(czasNaOplacenie: string): RegisteredTravel {
  const ticket = v.parse(registeredTicket, { biletRodzaj: 1, transakcjaNr: 5, czasNaOplacenie });
  return { travel, ticket, luggagePrices: {} };
}

test('both ways are held until the first of them lapses, as the clock shows it', () => {
  const travels = [heldUntil('2026-05-10 08:31:10'), heldUntil('2026-05-10 08:30:40')] as const;
  const times = ['2026-05-10 08:29:59', '2026-05-10 08:30:00'].map(parseServiceDate);
  expect(times.map((time) => isHeld({ travels }, time))).toEqual([true, false]);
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
