import * as v from 'valibot';
import { expect, test } from 'vitest';
import { beginBuyer } from '#account/invoice-data/buyer-draft';
import { type OpenScreen, useNavigation } from '#core/navigation/screens';
import { registeredTicket } from '#records/tickets/read-ticket';
import type { RegisteredSale } from '#sale/registration/registered-sale';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { keepTyped, typedFor } from './typed-payer';

const travel = exampleTravel(gdansk, poznan);

function hold(transakcjaNr: number): RegisteredSale {
  const ticket = v.parse(registeredTicket, { biletRodzaj: 1, transakcjaNr });
  const journey = { kind: 'oneWay', outbound: travel } as const;
  return { journey, travels: [{ travel, ticket, luggagePrices: {} }], exchanged: [] };
}

test('who a ticket is for outlives a look back at the journey, but not that somebody gives it up for another one', () => {
  const [composition, payment] = [1, 2].map((id): OpenScreen => {
    return { id, isDialog: false, draw: () => null, leave: () => {} };
  }) as [OpenScreen, OpenScreen];
  useNavigation.setState({ screens: [composition, payment] });
  keepTyped(hold(71), { name: 'Jan Kowalski', wantsInvoice: true, draft: beginBuyer() });
  useNavigation.setState({ screens: [composition] });
  expect(typedFor(hold(72))).toMatchObject({ name: 'Jan Kowalski', wantsInvoice: true });
  useNavigation.setState({ screens: [] });
  expect(typedFor(hold(73))).toBeUndefined();
});
