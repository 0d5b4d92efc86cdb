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
import { logLine } from '#core/reports/log';
import { isPinSet } from '#core/session/pin';
import { validAccessToken } from '#core/session/session';
import { loadSecureSettings, session, sessionStatus } from '#core/session/session-store';
import { loadSettings, settings, storeUserSetting, useSettings } from '#core/settings';
import { setLanguage } from '#core/texts/translations';
import { showLook } from '#design/look/appearance';
import { connectInBrowser, hasDatabase } from '#store/connection/browser-connection';
import { openDatabase } from '#store/connection/database';
import { needsSequentialUpdate } from '#store/needs-update';
import { startServices } from './start-services';

/**
 * Starts the app and shows it as soon as its texts are there. Only stores that can't be opened keep it from starting;
 * whatever else fails is reported, and the start goes on.
 */
export async function startApp(show: () => void): Promise<void> {
  logLine('Startup: initializing App');
  const connectivity = checkConnectivity();
  const newcomer = await openStores().catch((failure) => setAppState({ failure }));
  followSettings();
  await setLanguage(settings().language);
  setAppState({ progress: 'startingSession' });
  if (useAppState.getState().failure) return show();
  // Until then the splash of the start page stands, and a quick start is drawn only once.
  const slowly = setTimeout(show, 300);

  followEvents();
  await step(resumeSession);
  const { isTermConditionsAccepted: termsAccepted } = settings();
  setAppState({ progress: 'loadingApp', termsAccepted });
  const online = await connectivity;
  // Before the terms are accepted, nothing is shown that needs the operator's data.
  const waits = online && termsAccepted && (await needsSequentialUpdate());
  if (waits) {
    setAppState({ progress: 'updatingData' });
    await Promise.race([startServices(), longEnough()]);
  }
  setAppState({ initialized: true });
  clearTimeout(slowly);
  show();
  if (!waits) void startServices();
  if (newcomer) void openLocalDatabase().catch((failure) => setAppState({ failure }));
  await step(rememberInstallation);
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

/**
 * Opens what the app keeps on the device, and answers whether a newcomer is there. They have nothing stored yet, so their
 * first page needn't wait for the database: it opens behind that page.
 */
async function openStores(): Promise<boolean> {
  const secrets = loadSecureSettings();
  const newcomer = !(await hasDatabase());
  fetchRoom(newcomer ? 'FirstRunPage' : 'BuyPage');
  await Promise.all([secrets, newcomer || openLocalDatabase()]);
  setAppState({ locked: isPinSet() && session().usePinOnAppStart });
  if (!newcomer) await Promise.all([loadSettings(), step(loadConfiguration)]);
  return newcomer;
}

function openLocalDatabase(): Promise<void> {
  return openDatabase(() => connectInBrowser((failure) => setAppState({ failure })));
}

function followSettings(): void {
  showLook();
  useSettings.subscribe(({ language }) => {
    showLook();
    void step(() => setLanguage(language));
  });
}

function followEvents(): void {
  addEventListener('online', () => isOnline() || void checkConnectivity());
  onEvent('SessionStartedEvent', () => step(loadSettings));
  onEvent('SessionEndedEvent', () => step(loadSettings));
  onEvent('SessionStartingEvent', () => setAppState({ accountRemovedShown: false }));
}

/** Goes on with the session of last time. Its renewal runs in the background, as nothing here needs it. */
function resumeSession(): void {
  logLine('Startup: initializing security');
  if (sessionStatus(session()) !== 'signedIn') return;
  eventBusFire('UserDataLoadedEvent');
  void renewSession();
}

const renewSession = standingQuestion(async () => {
  if (sessionStatus(session()) === 'signedIn') await validAccessToken();
});

async function rememberInstallation(): Promise<void> {
  logLine('Startup: initializing UUID');
  if (settings().uuid === '') await storeUserSetting('uuid', newInstallationId(), { forEverybody: true });
  await storeUserSetting('app_version', appVersion, { forEverybody: true });
}
