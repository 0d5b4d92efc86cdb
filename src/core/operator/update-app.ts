import { environment } from '#core/environment';
import { noAnswerText } from '#core/gateway/error-text';
import { logException } from '#core/reports/log';
import { t } from '#core/texts/translations';
import { fetchNewVersion } from '#platform/app-files';
import { openOutside } from '#platform/open-outside';

/** The device goes on fetching, and has the rest at the next attempt. */
const patience = 60_000;

/**
 * Changes to the newest version of the app, which the app's store has or else the server. Answers what to tell the traveller
 * when nothing came of it. Whoever has put the update off in the meantime stays in the version that runs.
 */
export async function updateApp(putOff?: AbortSignal): Promise<string> {
  if (environment.storeUrl) {
    openOutside(environment.storeUrl);
    return '';
  }
  try {
    const start = await Promise.race([fetchNewVersion(), tooLong()]);
    if (!start) return t('noNewVersion');
    if (!putOff?.aborted) await start();
    return '';
  } catch (error) {
    logException(error);
    return noAnswerText();
  }
}

function tooLong(): Promise<never> {
  return new Promise((_, reject) => {
    setTimeout(() => reject(new Error('The new version takes too long')), patience);
  });
}
