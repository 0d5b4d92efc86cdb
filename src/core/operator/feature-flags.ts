import * as v from 'valibot';
import { create } from 'zustand';
import { environment } from '#core/environment';
import { onEvent } from '#core/event-bus';
import { request } from '#core/gateway/request';
import { standingQuestion } from '#core/gateway/standing-question';
import { logLine } from '#core/reports/log';
import { session } from '#core/session/session-store';
import { onUserChange } from '#core/session/user-change';
import { isBefore, now, warsawTime } from '#core/time/warsaw-time';

export interface Flag {
  readonly enabled?: true;
  /** The day in Warsaw from which it counts as on, until the operator decides: year, month, day. */
  readonly from?: readonly [number, number, number];
}

/** The features that can be switched, as they are until the operator's list of options has been read once. */
export const featureFlags = {
  applePayEnabled: { enabled: true },
  googlePayEnabled: { enabled: true },
  availabilityServiceEnabled: { enabled: true },
  addToCalendarEnabled: { enabled: true },
  canChangeEmail: {},
  showMetastationsYsrByDefault: { enabled: true },
  allowMetastations: { enabled: true },
  pdfTicketEnabled: { enabled: true },
  ticketSeasonListEnabled: { enabled: true },
  allowForeignStations: {},
  qfoOffer2024StartDate: { from: [2023, 12, 6] },
  qfoOffer202407StartDate: { from: [2024, 9, 12] },
  hotlinePhoneNumber2024StartDate: { from: [2023, 12, 10] },
  incidentReportingEnabled: {},
  guideDogDisabledDate: { from: [2023, 12, 12] },
  addedSeasonTicketEnabled: { enabled: true },
  addedUUTTicketEnabled: { enabled: true },
  addedKartaKolvenaEnabled: { enabled: true },
  reportErrors: {},
  reportOnlyFatalErrors: {},
  grmForInternational: {},
  compensationCo2Summary: {},
  compensationCo2: {},
  showExtendedAppDetails: {},
  mGastrelEnabled: { enabled: true },
  mGastrelOrderRatingEnabled: { enabled: true },
} satisfies Record<string, Flag>;

export type FeatureFlag = keyof typeof featureFlags;

/** The options that the operator has switched on; `undefined` until a list has been read. */
const useOptions = create<{ options?: readonly string[] }>(() => ({}));

function isEnabled(flag: FeatureFlag, options: readonly string[] | undefined): boolean {
  if (options) return options.includes(flag);
  const { enabled, from }: Flag = featureFlags[flag];
  return enabled ?? (from !== undefined && !isBefore(now(), warsawTime(...from)));
}

export function isFlagEnabled(flag: FeatureFlag): boolean {
  return isEnabled(flag, useOptions.getState().options);
}

/** The same for a view, which is drawn anew when the operator switches the feature. */
export function useFlag(flag: FeatureFlag): boolean {
  return useOptions(({ options }) => isEnabled(flag, options));
}

/** Calls the listener whenever the operator has switched the feature. */
export function onFlagChange(flag: FeatureFlag, listener: () => void): void {
  useOptions.subscribe((now, before) => {
    if (isEnabled(flag, now.options) !== isEnabled(flag, before.options)) listener();
  });
}

const cacheName = `zlm_feature_flags_cache_${environment.name}.json`;
const interval = 600_000;
let timer: ReturnType<typeof setInterval> | undefined;

async function fetchOptions(signal: AbortSignal): Promise<readonly string[]> {
  const today = now().toPlainDate().toString();
  const call = {
    service: 'configuration',
    path: '/options/vantu',
    token: 'AccessTokenOrNone',
    signal,
  } as const;
  const query = { env: environment.name.toLowerCase(), fmt: 'h', date: today };
  const answer = v.object({ options: v.array(v.pipe(v.unknown(), v.transform(String))) });
  return (await request(environment.name === 'Prod' ? call : { ...call, query }, answer)).options;
}

/** An empty list decides nothing. */
function apply(options: readonly string[]): void {
  if (options.length > 0) useOptions.setState({ options });
}

/** Asks which features are on. */
export const updateFlags = standingQuestion(fetchOptions, (options) => {
  apply(options);
  localStorage.setItem(cacheName, options.join());
  clearInterval(timer);
  timer = setInterval(() => updateAfter('onPeriodicUpdate'), interval);
});

function updateAfter(occasion: string): void {
  logLine(`FeatureFlagService: ${occasion}`);
  void updateFlags();
}

/** Until the operator answers, the list of last time counts. */
export function startFeatureFlags(): void {
  apply((localStorage.getItem(cacheName) ?? '').split(',').filter((option) => option !== ''));
  onUserChange((former) => {
    if (former === 'known') return;
    useOptions.setState({}, true);
    localStorage.removeItem(cacheName);
  });
  onEvent('SessionStartedEvent', () => updateAfter('onAfterLogin'));
  onEvent('SessionEndedEvent', () => updateAfter('onAfterLogout'));
  void updateFlags();
}

/** Whether the signed-in traveller sees features before their start date. */
export function isTestAccount(): boolean {
  return environment.testAccounts.includes(session().account?.email ?? '');
}
