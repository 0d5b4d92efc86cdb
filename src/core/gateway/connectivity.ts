import { logException } from '#core/reports/log';
import { requestText } from './request';

/** Whether the device has a network and the gateway answers. */
export async function checkConnectivity(): Promise<boolean> {
  if (!navigator.onLine) {
    logException('checkConnectivity: network off');
    return false;
  }
  if (await healthCheck()) return true;
  logException('checkConnectivity: no internet access');
  return false;
}

async function healthCheck(): Promise<boolean> {
  try {
    return (await requestText({ service: 'gateway', path: '/healthcheck' })) === 'OK';
  } catch {
    return false;
  }
}
