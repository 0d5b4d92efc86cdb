import { create } from 'zustand';
import { onEvent } from '#core/event-bus';
import { request } from '#core/gateway/request';
import { standingQuestion } from '#core/gateway/standing-question';
import { logBlue, logException, logWarning } from '#core/reports/log';
import { currentLanguage } from '#core/texts/translations';
import { everyMinute } from '#core/time/current-minute';
import { now } from '#core/time/warsaw-time';
import {
  type AppConfiguration,
  appConfiguration,
  defaultConfiguration,
  saleBreak,
} from '#records/app-configuration';
import { find, replaceAll } from '#store/table';
import { configurations } from '#store/tables/tables';

function withBreaks(configuration: AppConfiguration) {
  const time = now();
  return {
    configuration,
    tradeBreak: saleBreak(configuration, 'trade', time),
    technicalBreak: saleBreak(configuration, 'technical', time),
  };
}

/** The operator's configuration and the state of tonight's breaks, which changes by the clock. */
export const useConfiguration = create(() => withBreaks(defaultConfiguration));

export function configuration(): AppConfiguration {
  return useConfiguration.getState().configuration;
}

/** What of the store's state can change without a new configuration. */
function breakHash({ tradeBreak, technicalBreak }: ReturnType<typeof withBreaks>): string {
  return JSON.stringify([tradeBreak, technicalBreak]);
}

function publish(configuration: AppConfiguration): void {
  const before = useConfiguration.getState();
  const after = withBreaks(configuration);
  if (configuration === before.configuration && breakHash(before) === breakHash(after)) {
    logWarning('Configuration interval not fired', { withTime: true });
    return;
  }
  logBlue('Configuration interval', { withTime: true });
  useConfiguration.setState(after);
}

/**
 * Takes the configuration that was stored last, so that a start without a network knows it too. Whether the operator still
 * stops the app only a new answer tells: an old one would keep travellers from their saved tickets.
 */
export async function loadConfiguration(): Promise<void> {
  const [stored] = await find(configurations);
  // One that has been downloaded in the meantime is newer.
  if (stored && configuration() === defaultConfiguration) publish({ ...stored, appStop: false });
}

/** Downloads the configuration. Until that succeeds, the app goes on with the one it has. */
export const updateConfiguration = standingQuestion(
  (signal) => {
    const path = `/configuration/${currentLanguage()}`;
    return request({ service: 'configuration', path, signal }, appConfiguration);
  },
  async (downloaded) => {
    publish(downloaded);
    await replaceAll(configurations, [downloaded]).catch(logException);
  },
);

const minute = 60_000;

/**
 * Looks at the clock every minute, and asks the gateway every ten, or as soon as a phone that has slept for longer wakes up. What it
 * tells is in the app's language.
 */
export function startConfigurationTimers(): void {
  onEvent('LanguageChangedEvent', updateConfiguration);
  let askedAt = Date.now();
  everyMinute(() => {
    publish(configuration());
    // No timer is exact to the millisecond.
    if (Math.round(Math.abs(Date.now() - askedAt) / minute) < 10) return;
    askedAt = Date.now();
    void updateConfiguration();
  });
}
