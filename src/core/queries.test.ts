import { QueryObserver } from '@tanstack/react-query';
import { expect, onTestFinished, test, vi } from 'vitest';
import { referenceTasks } from '#store/reference-update';
import { stationDirectory } from '#store/station-directory';
import { gatewayHasAnswered, isOffline, useGatewayState } from './gateway/gateway-state';
import { queryClient } from './queries';
import { saveSession } from './session/session-store';
import { compareClocks } from './time/service-clock';

/** Watches a question as a view does, and gives the answers that it is shown. */
function watch<Answer>(queryKey: string[], queryFn: () => Promise<Answer>) {
  const shown: (Answer | undefined)[] = [];
  const observer = new QueryObserver(queryClient, { queryKey, queryFn });
  const stop = observer.subscribe(({ data }) => {
    if (shown.at(-1) !== data || shown.length === 0) shown.push(data);
  });
  return { shown, stop };
}

test('when the user changes nothing of the one before is shown, and what is in view is asked anew', async () => {
  await saveSession({ userId: 1001, lastSessionUserId: 1001 });
  await queryClient.fetchQuery({ queryKey: ['left behind'], queryFn: async () => 'tickets of 1001' });
  let user = 1001;
  const { shown, stop } = watch(['tickets'], async () => `tickets of ${user}`);
  await vi.waitFor(() => expect(shown.at(-1)).toBe('tickets of 1001'));

  await saveSession({ accessToken: 'renewed' });
  expect(shown).toHaveLength(2);
  user = 2002;
  await saveSession({ userId: 2002, lastSessionUserId: 2002 });
  await vi.waitFor(() => expect(shown.at(-1)).toBe('tickets of 2002'));
  expect(shown).toEqual([undefined, 'tickets of 1001', undefined, 'tickets of 2002']);
  expect(queryClient.getQueryData(['left behind'])).toBeUndefined();
  stop();
});

test('what was read from a table of the operator is read again when that is replaced', async () => {
  const { shown, stop } = watch(['Stations'], async () => (await stationDirectory()).stations.length);
  await vi.waitFor(() => expect(shown.at(-1)).toBe(0));
  await referenceTasks.find(({ name }) => name === 'Stations')?.update();
  await vi.waitFor(() => expect(shown.at(-1)).toBeGreaterThan(100));
  stop();
});

test('what is in view is asked again when the gateway is reached at last, after a start without it', async () => {
  useGatewayState.setState({ connection: 'noInternet' });
  const { shown, stop } = watch(['renewal'], async () => {
    if (isOffline()) throw new Error('No network');
    return 'renewed';
  });
  await vi.waitFor(() => expect(queryClient.getQueryState(['renewal'])?.status).toBe('error'));
  gatewayHasAnswered();
  await vi.waitFor(() => expect(shown.at(-1)).toBe('renewed'));
  stop();
});

test('what is in view is asked again once the phone’s clock has been set back', async () => {
  vi.useFakeTimers({ toFake: ['Date'] });
  onTestFinished(() => void vi.useRealTimers());
  const right = Date.now();
  const answerNow = () => compareClocks(new Date(right).toUTCString(), Date.now());
  vi.setSystemTime(right + 3_600_000);
  answerNow();
  let platform = 1;
  const { shown, stop } = watch(['platform'], async () => platform);
  await vi.waitFor(() => expect(shown.at(-1)).toBe(1));
  platform = 2;
  vi.setSystemTime(right);
  answerNow();
  await vi.waitFor(() => expect(shown.at(-1)).toBe(2));
  stop();
});
