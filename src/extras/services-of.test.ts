/*
 * Checks which services of a train are shown, and in which order.
 */
import { expect, test } from 'vitest';
import type { CommercialAttribute } from '#records/trains/commercial-attribute';
import { servicesOf } from './services-of';

function attribute(symbol: string, show = 1): CommercialAttribute {
  return { symbol, show, description: [{ language: 'pl', text: symbol }], file: '', updatedOn: undefined };
}

test('a train has what it names, the operator describes, and travellers are shown', () => {
  // GA isn't described, FB isn't named, KL has show 0, and ZZ has no icon. The order is that of
  // the icons, so WE comes before RP although the train names RP first.
  const attributes = [attribute('WE'), attribute('RP'), attribute('ZZ'), attribute('KL', 0), attribute('FB')];
  const services = servicesOf(['RP', 'ZZ', 'WE', 'GA', 'KL'], attributes);
  expect(services.map(({ key }) => key)).toEqual(['WE', 'RP']);
});
