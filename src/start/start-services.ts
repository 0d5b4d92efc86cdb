import { untilOnline } from '#core/gateway/gateway-state';
import { standingQuestion } from '#core/gateway/standing-question';
import { startFeatureFlags } from '#core/operator/feature-flags';
import { startConfigurationTimers, updateConfiguration } from '#core/operator/remote-configuration';
import { startAnalytics } from '#core/reports/analytics';
import { logLine } from '#core/reports/log';
import { renewApiKeys } from '#core/session/api-keys';
import { everyMinute } from '#core/time/current-minute';
import { showLook } from '#design/look/appearance';
import type { UpdateTask } from '#store/reference-update';
import { startBreakWarnings } from './break-warning';

/** Starts what goes on for as long as the app runs. Settles when the operator's data have been brought up to date. */
export async function startServices(): Promise<void> {
  startAnalytics();
  startBreakWarnings();
  startConfigurationTimers();
  everyMinute(showLook);
  void renewApiKeys();
  startFeatureFlags();
  void updateConfiguration();
  await untilOnline();
  await updateReferenceData();
}

/** What couldn't be updated at the last attempt is all that the next one asks for. */
let failed: readonly UpdateTask[] = [];

const updateReferenceData = standingQuestion(async () => {
  logLine('Startup: updating YSR');
  // Its many readers aren't part of the first script, as nothing waits for them at an ordinary start.
  const { referenceTasks, runReferenceDataUpdate } = await import('#store/reference-update');
  failed = await runReferenceDataUpdate(failed.length > 0 ? failed : referenceTasks);
  if (failed.length > 0) throw new Error(`YSR update: ${failed.map(({ name }) => name)} failed`);
  logLine('YSR update: DONE');
});
