import { logException } from '#core/reports/log';
import { currentWalletUserId } from '#core/session/session-store';
import type { TrainStop } from '#records/tickets/train-stop';

export interface Stops {
  /** Where the traveller gets on. */
  readonly from: TrainStop;
  readonly between: readonly TrainStop[];
  /** Where they get off. */
  readonly to: TrainStop;
}

/** A route as the service told it at a time, in milliseconds since 1970. */
interface KnownRoute {
  readonly at: number;
  readonly stops: Stops;
}

interface Noted {
  readonly userId: number;
  readonly routes: Readonly<Record<string, KnownRoute>>;
}

/** Under this name the browser holds them: phones close an app soon, and many a platform has no network. */
const noteName = 'trainRoutes';

/** For so many milliseconds a route is of use. No train is on its way for longer. */
const lifetime = 24 * 3_600_000;

/** What was last known of a train, by whoever's tickets the phone shows. */
export function knownRoute(name: string): KnownRoute | undefined {
  return knownRoutes()[name];
}

export function noteRoute(name: string, stops: Stops): void {
  const noted: Noted = {
    userId: currentWalletUserId(),
    routes: { ...knownRoutes(), [name]: { at: Date.now(), stops } },
  };
  try {
    localStorage.setItem(noteName, JSON.stringify(noted));
  } catch (error) {
    logException(error);
  }
}

export function forgetRoutes(): void {
  localStorage.removeItem(noteName);
}

function knownRoutes(): Noted['routes'] {
  try {
    const { userId, routes }: Noted = JSON.parse(localStorage.getItem(noteName) ?? '{}', readTime);
    if (userId !== currentWalletUserId()) return {};
    const time = Date.now();
    // Nobody knows how old a route is from before the phone's clock was set back.
    const isOfUse = ({ at }: KnownRoute) => at <= time && time < at + lifetime;
    return Object.fromEntries(Object.entries(routes).filter(([, route]) => isOfUse(route)));
  } catch {
    return {};
  }
}

/** Times are written with their zone. */
function readTime(_: string, value: unknown): unknown {
  const isTime = typeof value === 'string' && value.endsWith('[Europe/Warsaw]');
  return isTime ? Temporal.ZonedDateTime.from(value) : value;
}
