import { expect, test } from 'vitest';
import { updateFlags } from '#core/operator/feature-flags';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { reportUncaughtError } from './error-reports';

test('an uncaught error is reported as soon as the operator wants reports, and as fatal when all are to be', async () => {
  reportUncaughtError(new Error('too early'));
  await updateFlags();
  reportUncaughtError(new TypeError('broken'));
  const options = ['reportErrors', 'reportOnlyFatalErrors'];
  gateway.faults.add({ path: '*/options/vantu', body: { options } });
  await updateFlags();
  reportUncaughtError('a plain text');

  const reports = await Promise.all(requestsTo('/reports/errors').map((sent) => sent.json()));
  expect(reports).toEqual([
    {
      env: 'AppEnvironment.Prod',
      buildId: '3.0.17+737',
      exception: 'TypeError: broken',
      information: '',
      fatal: false,
      stackTraceElements: expect.arrayContaining([expect.stringMatching(/^at .*error-reports\.test\.ts/)]),
    },
    expect.objectContaining({ exception: 'a plain text', fatal: true }),
  ]);
});
