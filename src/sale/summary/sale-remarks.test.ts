import * as v from 'valibot';
import { expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { registeredTicket } from '#records/tickets/read-ticket';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { saleRemarks } from './sale-remarks';

function registered(komunikaty: readonly string[]) {
  const ticket = v.parse(registeredTicket, { biletRodzaj: 24, transakcjaNr: 5, komunikaty });
  return { travel: exampleTravel(gdansk, poznan), ticket, luggagePrices: {} };
}

test('what holds for one of two tickets only is told with its way', async () => {
  await setLanguage('en');
  const there = registered(['No refund', 'Bring an ID']);
  const back = registered(['Bring an ID', 'Full refund']);
  expect(saleRemarks({ travels: [there, back] })).toEqual([
    'Outbound: No refund',
    'Bring an ID',
    'Return: Full refund',
  ]);
  expect(saleRemarks({ travels: [there] })).toEqual(['No refund', 'Bring an ID']);
});
