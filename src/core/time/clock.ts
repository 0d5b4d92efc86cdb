import { pauseUntilNews } from '#core/gateway/pause-until-news';
import { serviceTime } from './service-clock';

/** The time, and waiting for it. */
export interface Clock {
  /** In milliseconds since 1970, by the gateway's clock. */
  readonly now: () => number;
  readonly wait: (milliseconds: number) => Promise<void>;
}

export const gatewayClock: Clock = { now: () => serviceTime(), wait: pauseUntilNews };
