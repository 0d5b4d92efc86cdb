import { existsSync, readFileSync } from 'node:fs';
import { delimiter } from 'node:path';
import { run } from './prepare.js';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];
const ofMac = ['Google Chrome', 'Chromium'].map((name) => `/Applications/${name}.app/Contents/MacOS/${name}`);

function onPath(names) {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders
    .flatMap((folder) => names.map((name) => `${folder}/${name}`))
    .find((file) => existsSync(file));
}

/** Ubuntu has the same tools, but not these packages. */
function isDebian() {
  return existsSync('/etc/os-release') && /^ID=debian$/m.test(readFileSync('/etc/os-release', 'utf8'));
}

/**
 * The Chromium or Chrome of this machine. Where there is none it is installed: Debian's package where we may do that, and elsewhere the one
 * that Playwright brings.
 */
export async function findChromium() {
  const found = onPath(names) ?? ofMac.find((file) => existsSync(file));
  if (found) return found;
  const isRoot = process.getuid?.() === 0;
  if (isRoot && isDebian()) {
    console.log('Installing Chromium …');
    const env = { DEBIAN_FRONTEND: 'noninteractive' };
    run('apt-get', ['update', '-qq'], env);
    run(
      'apt-get',
      ['install', '-y', '-qq', '--no-install-recommends', 'chromium', 'chromium-headless-shell'],
      env,
    );
    return onPath(names);
  }
  const { chromium } = await import('@playwright/test');
  const installed = chromium.executablePath();
  if (!existsSync(installed)) {
    console.log('There is no "chromium" on the PATH. Installing one …');
    run('playwright', ['install', ...(isRoot ? ['--with-deps'] : []), 'chromium']);
  }
  return installed;
}

/** The same browser without any windows, if it is there. It takes half the time, but can't show notifications. */
export function findLightChromium() {
  return onPath(['chromium-headless-shell']);
}
