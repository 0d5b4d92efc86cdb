import { expect, test } from 'vitest';
import { setLanguage } from '#core/texts/translations';
import { exampleConnections } from '#records/connections/example-connections';
import { connectionAloud } from './connection-aloud';

test('a connection is told in one breath, with its changes and the day on which it arrives', async () => {
  await setLanguage('en');
  const first = { kategoriaPociagu: 'VXD', nrPociagu: 5001 };
  const [direct, changing] = exampleConnections(['07:00', '08:30', first], ['22:00', '23:05', first, {}]);
  if (!direct || !changing) throw new Error('The connections are no longer readable');
  expect(connectionAloud(direct)).toBe(
    'Departs 07:00, arrives 08:30. Journey time: 1 hour 30 minutes, direct. Train VXD 5001.',
  );
  expect(connectionAloud({ ...changing, arrival: changing.arrival.add({ hours: 7 }) })).toContain(
    'arrives 06:05 the next day. Journey time: 1 hour 5 minutes, 1 change.',
  );
});
