import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import type { TicketTraveler } from '#records/tickets/ticket-traveler';
import { seatNotice } from './seat-notice';

const adult: TicketTraveler = {
  discountCode: 1,
  railwayCompanyCode: 0,
  birthDate: undefined,
  sharedPlace: 'none',
};
const child: TicketTraveler = { ...adult, birthDate: warsawTime(2022, 3, 4), sharedPlace: 'separate' };
const onLap: TicketTraveler = { ...child, sharedPlace: 'together' };

test.each([
  ['adults', [adult, { ...adult, sharedPlace: 'together' }], undefined],
  ['a child on its own seat', [adult, child], 'internationalChildHasSeparateTicket'],
  ['two children, one on a lap', [adult, child, onLap], 'internationalChildWithCarerTakesOneSeat'],
] as const)('a ticket for %s', (_, travelers, notice) => {
  expect(seatNotice(travelers)).toBe(notice);
});
