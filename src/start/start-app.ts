import { setAppState, useAppState } from '#core/app-state';
import { appVersion } from '#core/environment';
import { eventBusFire, onEvent } from '#core/event-bus';
import { checkConnectivity } from '#core/gateway/connectivity';
import { isOnline } from '#core/gateway/gateway-state';
import { standingQuestion } from '#core/gateway/standing-question';
import { newInstallationId } from '#core/installation-id';
import { fetchRoom } from '#core/navigation/rooms';
import { loadConfiguration } from '#core/operator/remote-configuration';
import { reportUncaughtError } from '#core/reports/error-reports';
import { logException, logLine } from '#core/reports/log';
import { isPinSet } from '#core/session/pin';
import { validAccessToken } from '#core/session/session';
import { loadSecureSettings, session, sessionStatus } from '#core/session/session-store';
import { loadSettings, settings, storeUserSetting, useSettings } from '#core/settings';
import { setLanguage } from '#core/texts/translations';
import { showLook } from '#design/look/appearance';
import { untilFilesInReach } from '#platform/app-files';
import { connectInBrowser, hasDatabase } from '#store/connection/browser-connection';
import { openDatabase } from '#store/connection/database';
import { needsSequentialUpdate } from '#store/needs-update';
import { followUnfinishedPayments } from './unfinished-payments';

/**
 * Starts the app and shows it as soon as its first page is there. Who has used this version before waits for nothing but
 * the code that may lock the app: whatever else can close the way does so when its answer comes.
 */
export async function startApp(show: () => void): Promise<void> {
  logLine('Startup: initializing App');
  const connectivity = checkConnectivity();
  followSettings();
  followEvents();
  const lock = loadLock().catch(fail);
  const isNewcomer = settings().app_version === '' && !(await hasDatabase().catch(fail));
  // A newcomer has nothing stored yet: the database opens behind their first page.
  const data = isNewcomer ? undefined : openData(lock);
  const isNewVersion = !isNewcomer && settings().app_version !== appVersion;
  if (isNewVersion) await data;
  const { language, isTermConditionsAccepted: termsAccepted } = settings();
  const page = fetchRoom(termsAccepted ? 'BuyPage' : 'FirstRunPage');
  await Promise.all([lock, setLanguage(language)]);
  if (hasFailed()) return show();

  setAppState({ progress: 'startingSession', termsAccepted });
  const hasServices = isNewVersion && termsAccepted && (await updateFirst(connectivity, show));
  await (useAppState.getState().locked ? fetchRoom('PinEntryScreen') : page);
  setAppState({ initialized: true });
  show();
  await (data ?? openData(lock));
  if (hasFailed()) return;
  await step(resumeSession);
  await step(followUnfinishedPayments);
  if (!hasServices) void startServices();
  await step(rememberInstallation);
}

/** Their code comes after the first page, which needs none of them. */
async function startServices(): Promise<void> {
  await untilFilesInReach();
  const services = await import('./start-services');
  await services.startServices();
}

/** Only stores that can't be opened keep the app from running; whatever else fails is reported, and the start goes on. */
function fail(failure: unknown): void {
  logException(failure);
  setAppState({ failure });
}

function hasFailed(): boolean {
  return useAppState.getState().failure !== undefined;
}

/**
 * A new version may read the operator's data in another way, so its first page waits for the update. Answers whether there
 * was one to wait for, which the services have begun with.
 */
async function updateFirst(connectivity: Promise<boolean>, show: () => void): Promise<boolean> {
  // Until then the splash of the start page stands, and a quick start is drawn only once.
  const slowly = setTimeout(show, 300);
  setAppState({ progress: 'loadingApp' });
  const waits = (await connectivity) && (await needsSequentialUpdate());
  if (waits) {
    setAppState({ progress: 'updatingData' });
    await Promise.race([startServices(), longEnough()]);
  }
  clearTimeout(slowly);
  return waits;
}

/** A traveller who has waited this long goes on, and the update with them. */
function longEnough(): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, 10_000));
}

async function step(work: () => unknown): Promise<void> {
  try {
    await work();
  } catch (error) {
    reportUncaughtError(error);
  }
}

/** Whether a code locks the app lies among its secrets. */
async function loadLock(): Promise<void> {
  await loadSecureSettings();
  setAppState({ locked: isPinSet() && session().usePinOnAppStart });
}

/** Opens the database and takes from it what the start left to it. Whose settings count lies among the secrets. */
async function openData(secrets: Promise<void>): Promise<void> {
  try {
    await Promise.all([secrets, openDatabase(() => connectInBrowser(fail))]);
    await Promise.all([loadSettings(), step(loadConfiguration)]);
  } catch (failure) {
    fail(failure);
  }
}

function followSettings(): void {
  showLook();
  useSettings.subscribe(({ language, isTermConditionsAccepted }) => {
    showLook();
    void step(() => setLanguage(language));
    if (!isTermConditionsAccepted) setAppState({ termsAccepted: false });
  });
}

function followEvents(): void {
  addEventListener('online', () => isOnline() || void checkConnectivity());
  onEvent('SessionStartedEvent', () => step(loadSettings));
  onEvent('SessionEndedEvent', () => step(loadSettings));
}

/** Goes on with the session of last time. Its renewal runs in the background, as nothing here needs it. */
function resumeSession(): void {
  logLine('Startup: initializing security');
  if (sessionStatus(session()) !== 'signedIn') return;
  eventBusFire('UserDataLoadedEvent');
  void renewSession();
}

const renewSession = standingQuestion(async () => {
  if (!hasFailed() && sessionStatus(session()) === 'signedIn') await validAccessToken();
});

async function rememberInstallation(): Promise<void> {
  logLine('Startup: initializing UUID');
  if (settings().uuid === '') await storeUserSetting('uuid', newInstallationId(), { forEverybody: true });
  await storeUserSetting('app_version', appVersion, { forEverybody: true });
}
