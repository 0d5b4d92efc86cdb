import { appVersion, environment } from '#core/environment';
import { isFlagEnabled } from '#core/operator/feature-flags';
import { tell } from '#platform/telemetry';
import { logException } from './log';

/**
 * Reports an error that nobody caught, when the operator wants such reports. "Fatal" isn't said of a single error:
 * the operator's flag decides it for all.
 */
export function reportUncaughtError(error: unknown): void {
  logException(error);
  if (!isFlagEnabled('reportErrors')) return;
  tell(environment.errorReportsUrl, {
    env: `AppEnvironment.${environment.name}`,
    buildId: appVersion,
    exception: String(error),
    information: '',
    fatal: isFlagEnabled('reportOnlyFatalErrors'),
    stackTraceElements: stackOf(error),
  });
}

function stackOf(error: unknown): string[] {
  const { stack = '' } = error instanceof Error ? error : new Error();
  return stack
    .split('\n')
    .map((line) => line.trim())
    .filter((line) => line.startsWith('at '));
}

export function installErrorReports(): void {
  addEventListener('error', (event) => reportUncaughtError(event.error ?? event.message));
  addEventListener('unhandledrejection', (event) => reportUncaughtError(event.reason));
}
