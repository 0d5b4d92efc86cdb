// Makes a fresh clone ready to run: installs the packages of the lock file when they are not there yet.
import { spawnSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const root = fileURLToPath(new URL('..', import.meta.url));

export function run(command, args, env = {}) {
  const { status, error } = spawnSync(command, args, {
    cwd: root,
    stdio: 'inherit',
    env: { ...process.env, PATH: `${root}node_modules/.bin:${process.env.PATH}`, ...env },
  });
  // A command that is missing says nothing itself.
  if (error) console.error(error.message);
  if (status !== 0) process.exit(status ?? 1);
}

/** Builds and tests need those for development, too, which npm leaves out where NODE_ENV is "production". */
const install = ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error'];

export function installPackages() {
  const installed = `${root}node_modules/.installed`;
  const wanted = createHash('sha256')
    .update(readFileSync(`${root}package-lock.json`))
    .update(install.join(' '))
    .digest('hex');
  if (existsSync(installed) && readFileSync(installed, 'utf8') === wanted) return;
  console.log('Installing packages …');
  run('npm', install);
  writeFileSync(installed, wanted);
}
