import { create } from 'zustand';
import type { ApiError } from './api-error';

interface GatewayState {
  /**
   * `unknown` until the first answer, or the first check without one. `noInternet` is the device's fault, `noAnswer` the
   * service's. Once the gateway has answered it stays `online`: each call that fails later says so itself.
   */
  readonly connection: 'unknown' | 'online' | 'noInternet' | 'noAnswer';
  /** The answer by which a service has stopped the whole app. */
  readonly stoppedBy?: ApiError;
}

export const useGatewayState = create<GatewayState>(() => ({ connection: 'unknown' }));

export function isOnline({ connection }: GatewayState = useGatewayState.getState()): boolean {
  return connection === 'online';
}

/** Whether it has turned out that the gateway isn't reached. */
export function isOffline({ connection }: GatewayState = useGatewayState.getState()): boolean {
  return connection === 'noInternet' || connection === 'noAnswer';
}

/** Any answer that can be read proves that the gateway is reached. */
export function gatewayHasAnswered(): void {
  if (!isOnline()) useGatewayState.setState({ connection: 'online' });
}

/** Settles at once or, after a start without a network, when the gateway is reached. */
export function untilOnline(): Promise<void> {
  if (isOnline()) return Promise.resolve();
  return new Promise((resolve) => {
    const stop = useGatewayState.subscribe((state) => {
      if (!isOnline(state)) return;
      stop();
      resolve();
    });
  });
}
