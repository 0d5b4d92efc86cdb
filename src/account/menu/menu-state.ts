import { useSyncExternalStore } from 'react';
import { checkConnectivity } from '#core/gateway/connectivity';
import { useQuery } from '#core/queries';
import { logException } from '#core/reports/log';
import { refreshUserSession } from '#core/session/session';
import { session, sessionStatus, useSession } from '#core/session/session-store';
import { isRefreshTokenActive } from '#core/session/user-tokens';

interface MenuState {
  readonly isOnline: boolean;
  /** The token of a session that the gateway has ended, which the device may not know yet. */
  readonly refusedToken?: string;
}

/** Looks whether the gateway can be reached and knows the session, and renews one that has run out on this device alone. */
async function refreshMenuState(): Promise<MenuState> {
  const isOnline = await checkConnectivity();
  const { refreshToken } = session();
  if (!isOnline || !refreshToken) return { isOnline };
  if (!(await isRefreshTokenActive(refreshToken))) return { isOnline, refusedToken: refreshToken };
  if (sessionStatus(session()) === 'expired') await refreshUserSession().catch(logException);
  return { isOnline };
}

function followNetwork(listener: () => void): () => void {
  addEventListener('online', listener);
  addEventListener('offline', listener);
  return () => {
    removeEventListener('online', listener);
    removeEventListener('offline', listener);
  };
}

/** What the menu depends on. It is found out anew whenever that comes into view, and when the network goes or returns. */
export function useMenuState() {
  const hasNetwork = useSyncExternalStore(followNetwork, () => navigator.onLine);
  const { data, refetch } = useQuery({
    queryKey: ['accountMenu', hasNetwork],
    queryFn: refreshMenuState,
    staleTime: 0,
    // Without an answer, until there is one.
    refetchInterval: ({ state }) => state.data?.isOnline === false && 5_000,
  });
  const status = useSession((held) =>
    held.refreshToken === data?.refusedToken ? 'expired' : sessionStatus(held),
  );
  return { hasNetwork, isOnline: data?.isOnline ?? hasNetwork, status, refresh: refetch };
}
