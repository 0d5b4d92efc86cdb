import { create } from 'zustand';
import { database } from '#store/connection/database';
import { logBanner, logException, logLine, logRule } from './reports/log';
import { currentWalletUserId } from './session/session-store';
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

/** Those of the settings that have been set, out of texts or values under their names. */
function readSettings(stored: ReadonlyMap<unknown, unknown>): Partial<Settings> {
  const set = Object.entries(defaults()).filter(([key]) => stored.has(key));
  return Object.fromEntries(
    set.map(([key, absent]) => {
      const value = String(stored.get(key));
      return [key, typeof absent === 'boolean' ? value === 'true' : value];
    }),
  );
}

/** Under this name the browser holds a copy of what was set last, which a start can read before the database is open. */
const copyName = 'settings';

function readCopy(): Partial<Settings> {
  try {
    return readSettings(new Map(Object.entries(JSON.parse(localStorage.getItem(copyName) ?? '{}'))));
  } catch {
    return {};
  }
}

let held = readCopy();

export const useSettings = create<Settings>(() => ({ ...defaults(), ...held }));

export function settings(): Settings {
  return useSettings.getState();
}

function hold(newest: Partial<Settings>): void {
  held = newest;
  useSettings.setState({ ...defaults(), ...held });
  try {
    localStorage.setItem(copyName, JSON.stringify(held));
  } catch (error) {
    logException(error);
  }
}

/** Lets the next start begin without them, as one with a new database has to. */
export function forgetSettings(): void {
  localStorage.removeItem(copyName);
}

const everybody = 0;

interface Change {
  readonly userId: number;
  readonly value: Partial<Settings>;
}

/** The newest change of each setting that isn't in the database yet, or couldn't be stored: what is read from there is older. */
const unstored = new Map<string, Change>();

/**
 * Reads the settings of whoever uses the phone, which stay when their session ends by itself. What they haven't set themselves
 * is as it was set for everybody.
 */
export async function loadSettings(): Promise<void> {
  const userId = currentWalletUserId();
  const rows = await database.select(
    'SELECT setting_key, setting_value FROM Settings WHERE user_id IN (?, ?) ORDER BY user_id <> ?',
    [everybody, userId, everybody],
  );
  const stored = readSettings(new Map(rows.map((row) => [row.setting_key, row.setting_value])));
  const newer = [...unstored.values()].filter((change) => [everybody, userId].includes(change.userId));
  hold(Object.assign(stored, ...newer.map((change) => change.value)));
  logBanner(`Settings of user ${userId}`);
  for (const [key, value] of Object.entries(settings())) logLine(`${key}: ${value}`);
  logRule();
}

interface Options {
  /** Keeps the setting for everybody, and not just for whoever uses the phone now. */
  forEverybody?: boolean;
}

/** Changes a setting at once and stores it; a failure to store it is logged, and the app goes on with the new value. */
export async function storeUserSetting<Key extends keyof Settings>(
  key: Key,
  value: Settings[Key],
  { forEverybody = false }: Options = {},
): Promise<void> {
  const userId = forEverybody ? everybody : currentWalletUserId();
  const change = { userId, value: { [key]: value } };
  const place = `${key} ${userId}`;
  unstored.set(place, change);
  hold({ ...held, ...change.value });
  try {
    await database.run(
      'INSERT OR REPLACE INTO Settings (setting_key, setting_value, user_id) VALUES (?, ?, ?)',
      [key, String(value), userId],
    );
    if (unstored.get(place) === change) unstored.delete(place);
  } catch (error) {
    logException(error);
  }
}
