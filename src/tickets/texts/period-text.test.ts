import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { exampleSeasonTicket } from '#tickets/season/example-season-ticket';
import { periodText } from './period-text';

beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2030-12-20T12:00:00+01:00') }));
afterEach(() => vi.useRealTimers());

test.each([
  ['for whole days', '2031-03-01 00:00:00', '2031-03-31 23:59:59', '1 Mar – 31 Mar'],
  [
    'from the moment when it was bought',
    '2031-03-01 14:20:00',
    '2031-03-31 23:59:59',
    '1 Mar, 14:20 – 31 Mar, 23:59',
  ],
  ['for a coming year', '2032-01-01 00:00:00', '2032-12-31 23:59:59', '1 Jan 2032 – 31 Dec 2032'],
  ['beyond New Year', '2030-12-16 00:00:00', '2031-12-15 23:59:59', '16 Dec 2030 – 15 Dec 2031'],
])(
  'the period of a season ticket that is valid %s',
  async (_, waznoscBiletuOd, waznoscBiletuDo, expected) => {
    await setLanguage('en');
    const { ticket } = exampleSeasonTicket({}, { waznoscBiletuOd, waznoscBiletuDo });
    expect(periodText(ticket).replaceAll('\u00a0', ' ')).toBe(expected);
  },
);
