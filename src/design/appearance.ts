import { logLine } from '../core/reports/log';

const looks = { default: 'Default theme set', contrast: 'Contrast theme set', dark: 'Dark theme set' };
type Look = keyof typeof looks;

/** Shows the app in the look of a stored theme: "dark", "contrast", or the default one for anything else. */
export function showLook(theme: string): void {
  const wanted = theme.toLowerCase();
  const look: Look = wanted === 'dark' || wanted === 'contrast' ? wanted : 'default';
  const { dataset } = document.documentElement;
  if ((dataset.look ?? 'default') === look) return;
  dataset.look = look;
  logLine(looks[look]);
}
