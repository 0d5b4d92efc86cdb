import type { Page } from '@playwright/test';
import { chooseStation, expect, startAsNewcomer, test } from './app.ts';

/** Leaves the app for a page of the same origin that has the app's files to itself. */
async function leaveApp(page: Page): Promise<void> {
  await page.goto('/icon.svg');
}

/** Writes rubbish over the pages of the database that hold this text, and answers whether there were any. */
async function damagePages(text: string): Promise<boolean> {
  // The name of each file stands before its content.
  const begin = 4096;
  const pageSize = 8192;
  const root = await navigator.storage.getDirectory();
  const files = await (await root.getDirectoryHandle('.trovis')).getDirectoryHandle('.opaque');
  let found = false;
  for await (const handle of files.values() as AsyncIterable<FileSystemFileHandle>) {
    const content = new TextDecoder('latin1').decode(await (await handle.getFile()).arrayBuffer());
    const writer = await handle.createWritable({ keepExistingData: true });
    for (let position = begin; position < content.length; position += pageSize) {
      if (!content.slice(position, position + pageSize).includes(text)) continue;
      await writer.write({ type: 'write', position, data: new Uint8Array(pageSize).fill(0xa5) });
      found = true;
    }
    await writer.close();
  }
  return found;
}

for (const { place, text } of [
  { place: 'the beginning of the database', text: 'SQLite format 3' },
  { place: 'a part that is read only later', text: 'Bydgoszcz' },
]) {
  test(`where ${place} is damaged the app says so, and a new one takes its place`, async ({ page }) => {
    await startAsNewcomer(page);
    await chooseStation(page, 'From', 'Bydgoszcz');
    await leaveApp(page);
    // The app that was left may have its files a little longer.
    await expect(async () => expect(await page.evaluate(damagePages, text)).toBe(true)).toPass();

    await page.goto('/');
    await expect(page.getByText('The app’s data on this phone is damaged')).toBeVisible();
    await page.getByRole('button', { name: 'Try again' }).click();
    await page.getByRole('button', { name: 'Start over' }).click();
    await expect(page.getByText('Good to have you here!')).toBeVisible();
    await startAsNewcomer(page);
    await chooseStation(page, 'From', 'Bydgoszcz');
  });
}

test('a device that refuses a file at first loses nothing', async ({ page }) => {
  await startAsNewcomer(page);
  await page.route(/database-worker.*\.js$/, async (route) => {
    const response = await route.fetch();
    const refuseOnce = `{
      const files = FileSystemFileHandle.prototype;
      const open = files.createSyncAccessHandle;
      files.createSyncAccessHandle = async function () {
        // SQLite first tries with a file of its own whether it can open any.
        if (this.name.startsWith('.')) return open.call(this);
        files.createSyncAccessHandle = open;
        throw new DOMException('', 'NoModificationAllowedError');
      };
    }`;
    await route.fulfill({ response, body: refuseOnce + (await response.text()) });
  });
  await page.reload();
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
});

test('a start that is quicker than the end of the page before it waits for the database', async ({
  page,
  context,
}) => {
  await startAsNewcomer(page);
  await leaveApp(page);
  const before = await context.newPage();
  await leaveApp(before);
  // Has the database until somebody waits for it.
  await before.evaluate(
    () =>
      new Promise<void>((held) => {
        void navigator.locks.request('zorvikTrovisLocalDb.db', async () => {
          held();
          while (!(await navigator.locks.query()).pending?.length) await new Promise(requestAnimationFrame);
        });
      }),
  );
  await page.goto('/');
  await expect(page.getByRole('heading', { name: 'Where to?' })).toBeVisible();
});

test('a phone that is slow to give the app its database doesn’t take that for another window’s', async ({
  page,
}) => {
  await startAsNewcomer(page);
  await page.route(/database-worker.*\.js$/, async (route) => {
    const response = await route.fetch();
    const giveSlowly = `{
      const { request } = LockManager.prototype;
      LockManager.prototype.request = async function (name, { signal }, use) {
        await new Promise((given) => setTimeout(given, 2_000));
        signal.throwIfAborted();
        return request.call(this, name, use);
      };
    }`;
    await route.fulfill({ response, body: giveSlowly + (await response.text()) });
  });
  await page.reload();
  await chooseStation(page, 'From', 'Bydgoszcz');
});

test('a phone whose storage is full opens the app that it has, and tells a newcomer why it can’t', async ({
  page,
  context,
}) => {
  const fillUp = async (origin: string) => {
    const devTools = await context.newCDPSession(page);
    await devTools.send('Storage.overrideQuotaForOrigin', { origin, quotaSize: 1000 });
  };
  await startAsNewcomer(page);
  await chooseStation(page, 'From', 'Bydgoszcz');
  const { origin } = new URL(page.url());
  await fillUp(origin);
  await page.reload();
  await chooseStation(page, 'From', 'Bydgoszcz');

  const elsewhere = origin.replace('localhost', '127.0.0.1');
  await fillUp(elsewhere);
  await page.goto(elsewhere);
  await expect(page.getByText('Your phone’s storage is full')).toBeVisible();
});
