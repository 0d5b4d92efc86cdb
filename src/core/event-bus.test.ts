import { expect, test } from 'vitest';
import { eventBusFire, onEvent } from './event-bus';

declare module './event-bus' {
  interface AppEvents {
    TrainArrivedEvent: string;
  }
}

test('everybody who listens hears of an event, but only after its sender has gone on', async () => {
  const heard: string[] = [];
  onEvent('TrainArrivedEvent', (train) => heard.push(`one: ${train}`));
  const stop = onEvent('TrainArrivedEvent', (train) => heard.push(`other: ${train}`));
  eventBusFire('TrainArrivedEvent', 'VXC 1301');
  expect(heard).toEqual([]);
  await Promise.resolve();
  stop();
  eventBusFire('TrainArrivedEvent', 'VXD 8102');
  await Promise.resolve();
  expect(heard).toEqual(['one: VXC 1301', 'other: VXC 1301', 'one: VXD 8102']);
});
