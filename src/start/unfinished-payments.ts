import { type AppState, useAppState } from '#core/app-state';
import { takeRoad } from '#core/navigation/roads';
import { reportUncaughtError } from '#core/reports/error-reports';
import { currentWalletUserId, session } from '#core/session/session-store';
import { onUserChange } from '#core/session/user-change';

const isOpen = ({ initialized, locked, termsAccepted }: AppState) => initialized && !locked && termsAccepted;

/** Whose tickets the phone has shown last. */
let traveller = 0;

/** Has purchases settled that had to wait: after the start and whenever the user changes, as soon as nothing closes the way. */
export function followUnfinishedPayments(): void {
  useAppState.subscribe((now, before) => {
    if (isOpen(now) && !isOpen(before)) settle();
  });
  onUserChange(settle);
  settle();
}

function settle(): void {
  const former = traveller;
  traveller = currentWalletUserId();
  // Their code is loaded only where there is something to settle.
  if (session().payments === '' || !isOpen(useAppState.getState())) return;
  // Whoever has just logged out still has the phone in their hands.
  takeRoad('settleUnfinished', traveller || former).catch(reportUncaughtError);
}
