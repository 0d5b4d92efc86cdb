import { cpSync, mkdtempSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startAppServer } from '../gateway/server/app-server.ts';
import { dist, expect, test } from './app.ts';

test.use({ serviceWorkers: 'allow' });

const hashed = /(-[\w-]{8})\.js\b/g;

/** The built app as its next version would be: its scripts have other names, and the list of files says so. */
function nextVersion(): string {
  const folder = mkdtempSync(join(tmpdir(), 'kolvena-next-'));
  cpSync(dist, folder, { recursive: true });
  for (const name of readdirSync(folder, { recursive: true, encoding: 'utf8' })) {
    if (!/\.(js|html)$/.test(name)) continue;
    const file = join(folder, name);
    const text = readFileSync(file, 'utf8').replaceAll('3.0.17+737', '3.0.18+738');
    writeFileSync(file, text.replace(hashed, '$1-next.js').replaceAll('revision:"', 'revision:"next-'));
    if (name.startsWith('assets')) renameSync(file, file.replace(hashed, '$1-next.js'));
  }
  return folder;
}

test('the page of a forced update changes to the new version, or says that there is none yet', async ({
  page,
}) => {
  test.slow();
  const forced = { path: '/gateway/zlm/configuration/*', merge: { minimumVersion: '3.0.18' } };
  const old = await startAppServer({ port: 0, dist });
  old.gateway.faults.add(forced);
  await page.goto(old.url);
  await page.evaluate(() => navigator.serviceWorker.ready);
  const update = page.getByRole('button', { name: 'Update now' });
  const told = page.getByRole('main');
  await update.click();
  await expect(told).toContainText('The new version isn’t here yet');

  await old.close();
  await update.click();
  await expect(told).toContainText('We got no answer');

  const folder = nextVersion();
  const next = await startAppServer({ port: Number(new URL(old.url).port), dist: folder });
  rmSync(folder, { recursive: true });
  next.gateway.faults.add(forced);
  await update.click();
  await expect(page.getByText('Good to have you here!')).toBeVisible({ timeout: 60_000 });
  await next.close();
});
