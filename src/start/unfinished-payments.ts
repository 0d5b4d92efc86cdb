import { type AppState, useAppState } from '#core/app-state';
import { takeRoad } from '#core/navigation/roads';
import { reportUncaughtError } from '#core/reports/error-reports';
import { session } from '#core/session/session-store';
import { onUserChange } from '#core/session/user-change';

const isOpen = ({ initialized, locked, termsAccepted }: AppState) => initialized && !locked && termsAccepted;

/** Has payments settled that the app was closed in: after the start and each login, as soon as nothing closes the way. */
export function followUnfinishedPayments(): void {
  useAppState.subscribe((now, before) => {
    if (isOpen(now) && !isOpen(before)) settle();
  });
  onUserChange(settle);
  settle();
}

function settle(): void {
  // Their code is loaded only where there is something to settle.
  if (session().payments === '' || !isOpen(useAppState.getState())) return;
  takeRoad('settleUnfinished').catch(reportUncaughtError);
}
