export interface Position {
  readonly latitude: number;
  readonly longitude: number;
}

/**
 * - `refused`: the traveller was asked and doesn't want it now
 * - `blocked`: the app may not even ask, until the traveller allows it in the settings
 * - `unknown`: the device can't tell, or its location is switched off
 */
export type PositionErrorKind = 'refused' | 'blocked' | 'unknown';

/** The browser's own refusal is no `Error`, and doesn't tell whether asking again would help. */
export class PositionError extends Error {
  override readonly name = 'PositionError';
  readonly kind: PositionErrorKind;

  constructor(kind: PositionErrorKind, message: string) {
    super(message);
    this.kind = kind;
  }
}

/** Whether the app may know where the device is; `prompt` when the traveller has yet to decide. */
export async function locationPermission(): Promise<PermissionState> {
  return (await navigator.permissions.query({ name: 'geolocation' })).state;
}

/** Asks the traveller, where they haven't decided yet, and answers whether the app may know where the device is now. */
export async function askForLocation(): Promise<PermissionState> {
  const permission = await navigator.permissions.query({ name: 'geolocation' });
  if (permission.state === 'prompt') {
    await new Promise((resolve) => {
      // Finding the position can take far longer than the decision.
      permission.onchange = resolve;
      navigator.geolocation.getCurrentPosition(resolve, resolve);
    });
  }
  return permission.state;
}

/** Where the device is. Asks the traveller first where they haven't decided yet; rejects with a `PositionError`. */
export async function currentPosition(): Promise<Position> {
  const options = { enableHighAccuracy: true, timeout: 15_000 };
  try {
    const { coords } = await new Promise<GeolocationPosition>((resolve, reject) =>
      navigator.geolocation.getCurrentPosition(resolve, reject, options),
    );
    return { latitude: coords.latitude, longitude: coords.longitude };
  } catch (refusal) {
    const { code, message } = refusal as GeolocationPositionError;
    throw new PositionError(await kindOf(code), message);
  }
}

async function kindOf(code: number): Promise<PositionErrorKind> {
  const permissionDenied = 1;
  if (code !== permissionDenied) return 'unknown';
  return (await locationPermission()) === 'denied' ? 'blocked' : 'refused';
}
