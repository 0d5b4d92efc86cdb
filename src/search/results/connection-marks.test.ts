import { expect, test } from 'vitest';
import { fastestConnections } from './connection-marks';
import { exampleConnections } from './example-connections';

test('all connections that take the least time are the fastest', () => {
  const connections = exampleConnections(['07:00', '08:30'], ['08:00', '09:15'], ['10:00', '11:15']);
  expect([...fastestConnections(connections)]).toEqual(connections.slice(1));
});

test('of no connections none is the fastest', () => {
  expect(fastestConnections([]).size).toBe(0);
});
