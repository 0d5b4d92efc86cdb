import { existsSync } from 'node:fs';
import { delimiter } from 'node:path';
import { run } from './prepare.js';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

function onPath(names) {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders
    .flatMap((folder) => names.map((name) => `${folder}/${name}`))
    .find((file) => existsSync(file));
}

/** The Chromium on the PATH, or Debian's package where we may install it. */
export function findChromium() {
  const found = onPath(names);
  if (found) return found;
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) {
    console.error(
      'The browser tests need Chromium. Install it, so that "chromium" is on the PATH, and try again.',
    );
    process.exit(1);
  }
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

/** The same browser without any windows, where it is there. It takes half the time, but can't show notifications. */
export function findLightChromium() {
  return onPath(['chromium-headless-shell']) ?? findChromium();
}
