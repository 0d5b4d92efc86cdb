import { appVersion } from '#core/environment';
import { settings } from '#core/settings';
import { database } from './connection/database';

/** Whether the first screen has to wait for the update: after a change of the app's version, and while there are no stations. */
export async function needsSequentialUpdate(): Promise<boolean> {
  if (settings().app_version !== appVersion) return true;
  const [station] = await database.select('SELECT 1 FROM Stations LIMIT 1');
  return station === undefined;
}
