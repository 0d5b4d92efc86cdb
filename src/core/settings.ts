import { create } from 'zustand';
import { database } from '#store/connection/database';
import { logBanner, logException, logLine, logRule } from './reports/log';
import { session } from './session/session-store';
import { deviceLanguage } from './texts/language';

/** The traveller's own settings, under the names by which they are stored. */
export interface Settings {
  /** Names this installation; made at the first start and never again. */
  readonly uuid: string;
  readonly isTermConditionsAccepted: boolean;
  /** "dark" or "contrast"; anything else is the default look. */
  readonly theme: string;
  readonly dark_mode_auto: boolean;
  readonly language: string;
  readonly app_version: string;
  readonly notifications: boolean;
}

function defaults(): Settings {
  return {
    uuid: '',
    isTermConditionsAccepted: false,
    theme: '',
    dark_mode_auto: false,
    language: deviceLanguage(),
    app_version: '',
    notifications: false,
  };
}

export const useSettings = create<Settings>(defaults);

export function settings(): Settings {
  return useSettings.getState();
}

const everybody = 0;

/** Reads the settings of whoever is signed in; what they haven't set themselves is as it was set for everybody. */
export async function loadSettings(): Promise<void> {
  const { userId } = session();
  const rows = await database.select(
    'SELECT setting_key, setting_value FROM Settings WHERE user_id IN (?, ?) ORDER BY user_id <> ?',
    [everybody, userId, everybody],
  );
  const stored = new Map(rows.map((row) => [row.setting_key, String(row.setting_value)]));
  const read = Object.entries(defaults()).map(([key, absent]) => {
    const value = stored.get(key);
    if (value === undefined) return [key, absent];
    return [key, typeof absent === 'boolean' ? value === 'true' : value];
  });
  useSettings.setState(Object.fromEntries(read));
  logBanner(`Settings of user ${userId}`);
  for (const [key, value] of read) logLine(`${key}: ${value}`);
  logRule();
}

interface Options {
  /** Keeps the setting for everybody, and not just for whoever is signed in. */
  forEverybody?: boolean;
}

/** Changes a setting at once and stores it; a failure to store it is logged, and the app goes on with the new value. */
export async function storeUserSetting<Key extends keyof Settings>(
  key: Key,
  value: Settings[Key],
  { forEverybody = false }: Options = {},
): Promise<void> {
  useSettings.setState({ [key]: value });
  try {
    await database.run(
      'INSERT OR REPLACE INTO Settings (setting_key, setting_value, user_id) VALUES (?, ?, ?)',
      [key, String(value), forEverybody ? everybody : session().userId],
    );
  } catch (error) {
    logException(error);
  }
}
