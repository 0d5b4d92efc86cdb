import { useSession } from './session-store';

/** Whether the app still knows whoever was signed in last, or they have logged out, or somebody else has logged in. */
export type FormerUser = 'known' | 'loggedOut' | 'replaced';

/**
 * Calls the listener whenever the gateway answers to somebody else from now on, or to nobody. All that belongs to a traveller
 * starts afresh from here, so that whoever uses the device next finds nothing of them.
 */
export function onUserChange(listener: (former: FormerUser) => void): void {
  useSession.subscribe((now, before) => {
    const { lastSessionUserId: former } = before;
    if (now.userId === before.userId && now.lastSessionUserId === former) return;
    const isKnown = former === 0 || former === now.lastSessionUserId;
    listener(isKnown ? 'known' : now.lastSessionUserId === 0 ? 'loggedOut' : 'replaced');
  });
}
