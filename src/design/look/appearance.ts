import { logLine } from '#core/reports/log';
import { type Settings, settings, storeUserSetting } from '#core/settings';
import { isDaylight } from './daylight';

const looks = { default: 'Default theme set', contrast: 'Contrast theme set', dark: 'Dark theme set' };
export type Look = keyof typeof looks;

/** The look that the settings ask for at a time. The automatic dark mode goes by the sun, and leaves the contrast look alone. */
export function lookAt(milliseconds: number, { theme, dark_mode_auto }: Settings): Look {
  const chosen = theme.toLowerCase();
  if (chosen === 'contrast') return 'contrast';
  const isDark = dark_mode_auto ? !isDaylight(milliseconds) : chosen === 'dark';
  return isDark ? 'dark' : 'default';
}

/** Shows the app, and the browser's own bar above it, in the look of this moment. */
export function showLook(): void {
  const look = lookAt(Date.now(), settings());
  const root = document.documentElement;
  if ((root.dataset.look ?? 'default') === look) return;
  root.dataset.look = look;
  const brand = getComputedStyle(root).getPropertyValue('--brand');
  document.querySelector('meta[name="theme-color"]')?.setAttribute('content', brand);
  logLine(looks[look]);
}

/** Keeps the look that the traveller chose by hand, with which the automatic dark mode ends. */
export async function chooseLook(look: Look): Promise<void> {
  // Both change at once, so that no other look is seen in between.
  await Promise.all([setDarkModeAuto(false), storeUserSetting('theme', look === 'default' ? '' : look)]);
}

export function setDarkModeAuto(on: boolean): Promise<void> {
  return storeUserSetting('dark_mode_auto', on);
}
