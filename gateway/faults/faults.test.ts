import { beforeEach, expect, test } from 'vitest';
import { createGateway, type Gateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

const configuration = '/gateway/zlm/configuration/en';

let gateway: Gateway;
beforeEach(() => {
  gateway = createGateway();
});

function get(path: string, cookie?: string) {
  return gateway.fetch(appRequest(path, cookie ? { headers: { Cookie: cookie } } : {}));
}

function put(rules: unknown, cookie: string) {
  const body = JSON.stringify(rules);
  return gateway.fetch(appRequest('/stand-in/faults', { method: 'PUT', headers: { Cookie: cookie }, body }));
}

test('the first rule that fits is applied until its times are over', async () => {
  gateway.faults.add(
    { path: '/gateway/zlm/*', method: 'POST', status: 400 },
    { path: '/gateway/zlm/*', status: 503, times: 1 },
    { path: configuration, drop: true, times: 1 },
    { path: configuration, text: '{"appStop": tr', times: 1 },
    { path: configuration, merge: { minimumVersion: '9.0.0' } },
  );

  const failing = await get(configuration);
  expect([failing.status, await failing.json()]).toEqual([
    503,
    {
      message: expect.any(String),
      error: 'server_error',
      errorCode: 503,
      statusCode: 503,
      fullScreen: false,
    },
  ]);
  await expect(get(configuration)).rejects.toThrow(TypeError);
  expect(await (await get(configuration)).text()).toBe('{"appStop": tr');
  expect(await (await get(configuration)).json()).toMatchObject({
    minimumVersion: '9.0.0',
    currentVersion: '3.0.17',
  });

  gateway.faults.clear();
  expect(await (await get(configuration)).json()).toMatchObject({ minimumVersion: '3.0.0' });
});

test.each([
  [{ drop: true }, []],
  [{ dropAnswer: true }, ['kept']],
])('with %j the connection is cut, and the call has done %j', async (fault, done) => {
  const reports = '/reports/events';
  gateway.faults.add({ path: reports, method: 'POST', ...fault });
  const report = appRequest(reports, { method: 'POST', body: '"kept"' });
  await expect(gateway.fetch(report)).rejects.toThrow(TypeError);
  expect(await (await get(reports)).json()).toEqual(done);
});

test('a caller who gives up on a slow answer is let go at once', async () => {
  gateway.faults.add({ path: '*', delay: 60_000 });
  const signal = AbortSignal.timeout(10);
  await expect(gateway.fetch(appRequest(configuration, { signal }))).rejects.toThrow(
    expect.objectContaining({ name: 'TimeoutError' }),
  );
});

test('rules put with a cookie touch only requests that carry it', async () => {
  expect((await put([{ path: '*', status: 418 }], 'stand-in=mine')).status).toBe(204);
  expect((await get(configuration, 'theme=dark; stand-in=mine')).status).toBe(418);
  expect((await get(configuration, 'stand-in=other')).status).toBe(200);
  expect((await get(configuration)).status).toBe(200);

  await put([], 'stand-in=mine');
  expect((await get(configuration, 'stand-in=mine')).status).toBe(200);
});

test('a rule with a misspelt field is refused', async () => {
  const response = await put([{ path: '*', statsu: 500 }], 'stand-in=mine');
  expect([response.status, await response.json()]).toEqual([
    400,
    { message: expect.stringContaining('statsu') },
  ]);
});

test.each([
  ['/gateway/zlm/**', true],
  ['*configuration*', true],
  ['*/*/*/*/*', true],
  ['/gateway/zlm/configuration/en*en', false],
  ['/gateway/*/keys/en', false],
  [`${'*n'.repeat(30)}*`, false],
])('a rule for "%s" fits the path: %s', async (path, fits) => {
  gateway.faults.add({ path, status: 418 });
  expect((await get(configuration)).status).toBe(fits ? 418 : 200);
});

test('a rule can name one of the calls that share a path', async () => {
  const path = '/gateway/server/public/endpoint/Sprzedaz';
  gateway.faults.add({ path, metoda: 'sprawdzCene', status: 418, times: 1 });
  const call = (metoda: string) => {
    const body = JSON.stringify({ urzadzenieNr: 900, metoda });
    return gateway.fetch(appRequest(path, { method: 'POST', body }));
  };
  const statuses = [];
  for (const metoda of ['unheardOf', 'sprawdzCene']) statuses.push((await call(metoda)).status);
  expect(statuses).toEqual([200, 418]);
});
