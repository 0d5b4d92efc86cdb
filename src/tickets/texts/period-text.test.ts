import { expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { exampleSeasonTicket } from '#tickets/season/example-season-ticket';
import { periodText } from './period-text';

test.each([
  ['for whole days', '2031-03-01 00:00:00', '1 Mar 2031 – 31 Mar 2031'],
  ['from the moment when it was bought', '2031-03-01 14:20:00', '1 Mar 2031, 14:20 – 31 Mar 2031, 23:59'],
])('the hours of a season ticket that is valid %s', async (_, waznoscBiletuOd, expected) => {
  await setLanguage('en');
  const { ticket } = exampleSeasonTicket({}, { waznoscBiletuOd, waznoscBiletuDo: '2031-03-31 23:59:59' });
  expect(periodText(ticket).replaceAll('\u00a0', ' ')).toBe(expected);
});
