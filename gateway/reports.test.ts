import { expect, test } from 'vitest';
import { createGateway } from './app.ts';
import { appRequest } from './test-request.ts';

test('the latest hundred reports can be read, errors apart from events', async () => {
  const gateway = createGateway();
  for (let number = 1; number <= 101; number++) {
    const body = JSON.stringify({ number });
    const { status } = await gateway.fetch(appRequest('/reports/errors', { method: 'POST', body }));
    expect(status).toBe(204);
  }
  const errors = await (await gateway.fetch(appRequest('/reports/errors'))).json();
  expect([errors.length, errors[0]]).toEqual([100, { number: 2 }]);
  expect(await (await gateway.fetch(appRequest('/reports/events'))).json()).toEqual([]);
});

test('a report that is too large is refused and not kept', async () => {
  const gateway = createGateway();
  const body = JSON.stringify({ stack: 'x'.repeat(1_000_000) });
  const { status } = await gateway.fetch(appRequest('/reports/errors', { method: 'POST', body }));
  expect([status, await (await gateway.fetch(appRequest('/reports/errors'))).json()]).toEqual([413, []]);
});
