import { logException } from '#core/reports/log';
import { hasInternet } from '#platform/internet';
import { gatewayHasAnswered, isOnline, useGatewayState } from './gateway-state';
import { requestText } from './request';

const pause = 3_000;
let nextCheck: ReturnType<typeof setTimeout> | undefined;

/**
 * Whether the device has a network and the gateway answers. As long as the gateway hasn't been reached since the start, a
 * check that fails is repeated every few seconds.
 */
export async function checkConnectivity(): Promise<boolean> {
  clearTimeout(nextCheck);
  if (navigator.onLine && (await healthCheck())) {
    gatewayHasAnswered();
    return true;
  }
  logException(`checkConnectivity: ${navigator.onLine ? 'no internet access' : 'network off'}`);
  if (!isOnline()) await findCause();
  return false;
}

async function findCause(): Promise<void> {
  const connection = (await hasInternet()) ? 'noAnswer' : 'noInternet';
  if (isOnline()) return;
  useGatewayState.setState({ connection });
  clearTimeout(nextCheck);
  nextCheck = setTimeout(() => isOnline() || void checkConnectivity(), pause);
}

async function healthCheck(): Promise<boolean> {
  try {
    return (await requestText({ service: 'gateway', path: '/healthcheck' })) === 'OK';
  } catch {
    return false;
  }
}
