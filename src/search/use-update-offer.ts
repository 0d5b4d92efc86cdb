/*
 * Offers the update when the configured version is newer than the running one, unless it was put
 * off within the last hour. The time of that is kept in localStorage, so it outlasts a reload.
 */
import { useEffect } from 'react';
import { appVersion } from '#core/environment';
import { useConfiguration } from '#core/operator/remote-configuration';
import { isNewer } from '#core/operator/version';
import { logException } from '#core/reports/log';

const putOffKey = 'update-offer-put-off';
const pause = 3_600_000;

function isPutOff(): boolean {
  // With nothing stored, Number(null) is 0, and the difference is far longer than the pause.
  return Date.now() - Number(localStorage.getItem(putOffKey)) < pause;
}

/** Offers a newer version of the app. Whoever says "later" is left in peace for an hour. */
export function useUpdateOffer(): void {
  const version = useConfiguration(({ configuration }) => configuration.currentVersion);
  useEffect(() => {
    if (isNewer(version, appVersion) && !isPutOff()) offer().catch(logException);
  }, [version]);
}

async function offer(): Promise<void> {
  const { offerUpdate } = await import('./update-offer');
  if (!(await offerUpdate())) localStorage.setItem(putOffKey, String(Date.now()));
}
