import { expect, onTestFinished, test, vi } from 'vitest';
import { createGateway } from '../app.ts';
import { appRequest } from '../test-request.ts';

test.each([
  ['no', false],
  ['yes', true],
])(
  'STAND_IN_NIGHT_BREAK=%s: whether the sale rests late in the evening is %s',
  async (setting, isResting) => {
    onTestFinished(() => void vi.useRealTimers().unstubAllEnvs());
    vi.stubEnv('STAND_IN_NIGHT_BREAK', setting);
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-01-12T22:50:00Z') });
    const answer = await createGateway().fetch(appRequest('/gateway/zlm/configuration/en'));
    const { tradeBreakFrom: from, tradeBreakTo: to } = await answer.json();
    const now = '2027-01-12 23:50:00';
    expect(from <= now && now <= to).toBe(isResting);
  },
);
