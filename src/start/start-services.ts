import { untilOnline } from '#core/gateway/gateway-state';
import { standingQuestion } from '#core/gateway/standing-question';
import { followNotifications } from '#core/notifications';
import { startFeatureFlags } from '#core/operator/feature-flags';
import { startConfigurationTimers, updateConfiguration } from '#core/operator/remote-configuration';
import { startAnalytics } from '#core/reports/analytics';
import { logLine } from '#core/reports/log';
import { renewApiKeys } from '#core/session/api-keys';
import { onUserChange } from '#core/session/user-change';
import { everyMinute } from '#core/time/current-minute';
import { showLook } from '#design/look/appearance';
import type { UpdateTask } from '#store/reference-update';
import { startBreakWarnings } from './break-warning';

/** Starts what goes on for as long as the app runs. Settles when the operator's data have been brought up to date. */
export async function startServices(): Promise<void> {
  startAnalytics();
  startBreakWarnings();
  followNotifications();
  startConfigurationTimers();
  everyMinute(showLook);
  void renewApiKeys();
  startFeatureFlags();
  void updateConfiguration();
  void import('#wallet/current/follow-trains').then(({ followTrains }) => followTrains());
  // Without a network, too, whoever has ordered a meal wants to see how it stands.
  void import('#catering/banner/follow-orders').then(({ followOrders }) => followOrders());
  await untilOnline();
  void import('#tickets/update/outdated').then(({ followOutdated }) => followOutdated());
  await updateReferenceData();
  onUserChange(updateTickets);
  void updateTickets();
}

// None of their code is part of the first script, as nothing waits for it at an ordinary start.
const updateReferenceData = standingUpdate(async () => {
  logLine('Startup: updating YSR');
  return (await import('#store/reference-update')).referenceTasks;
});
const updateTickets = standingUpdate(async () => {
  const [{ ticketTasks }, { trainInformationTask }] = await Promise.all([
    import('#tickets/update/update-tickets'),
    import('#extras/train-information/ask-about-trains'),
  ]);
  return [...ticketTasks, trainInformationTask];
});

/** Does these tasks until each of them has succeeded. Settles with the first attempt. */
function standingUpdate(loadTasks: () => Promise<readonly UpdateTask[]>): () => Promise<void> {
  /** All that the next attempt asks for. */
  let failed: readonly UpdateTask[] = [];
  const update = standingQuestion(async () => {
    const { runReferenceDataUpdate } = await import('#store/reference-update');
    const tasks = await loadTasks();
    failed = await runReferenceDataUpdate(failed.length > 0 ? failed : tasks);
    if (failed.length > 0) throw new Error(`YSR update: ${failed.map(({ name }) => name)} failed`);
    logLine('YSR update: DONE');
  });
  return () => {
    failed = [];
    return update();
  };
}
