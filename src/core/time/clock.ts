import { pauseUntilNews } from '#core/gateway/pause-until-news';

/** The time, and waiting for it. */
export interface Clock {
  /** In milliseconds since 1970. */
  readonly now: () => number;
  readonly wait: (milliseconds: number) => Promise<void>;
}

export const deviceClock: Clock = { now: () => Date.now(), wait: pauseUntilNews };
