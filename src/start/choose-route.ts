import type { Place } from '#core/navigation/routes';

export type Gate =
  | '/splash'
  | '/account-removed'
  | '/halted'
  | '/upgrade'
  | '/require-pin'
  | '/first-run-offline'
  | '/offline'
  | '/first-run';

export type Route = Place | Gate;

export interface RouteFlags {
  readonly starting: boolean;
  /** The account is being removed, and its owner hasn't been told since the session began. */
  readonly accountRemoved: boolean;
  readonly halted: boolean;
  readonly upgradeRequired: boolean;
  readonly locked: boolean;
  readonly online: boolean;
  readonly continueOffline: boolean;
  readonly termsAccepted: boolean;
}

/** What is shown when a place is asked for: the first gate that isn't passed yet, or the place itself. */
export function chooseRoute(flags: RouteFlags, requested: Place): Route {
  if (flags.starting) return '/splash';
  if (flags.accountRemoved) return '/account-removed';
  if (flags.halted) return '/halted';
  if (flags.upgradeRequired) return '/upgrade';
  if (flags.locked) return '/require-pin';
  if (!flags.online && !flags.termsAccepted) return '/first-run-offline';
  if (!flags.online && !flags.continueOffline) return '/offline';
  if (!flags.termsAccepted) return '/first-run';
  return requested;
}
