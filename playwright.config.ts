import { defineConfig } from '@playwright/test';

const { CHROMIUM, LIGHT_CHROMIUM: lightBrowser = CHROMIUM } = process.env;

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  // Many of them wait for a bank or a minute to pass.
  workers: '75%',
  forbidOnly: Boolean(process.env.CI),
  // On a busy machine, a browser now and then takes longer than anybody would. Such a test is reported as flaky.
  retries: 1,
  reporter: 'line',
  timeout: 60_000,
  expect: { timeout: 15_000 },
  use: {
    launchOptions: {
      ...(lightBrowser && { executablePath: lightBrowser }),
      // The database's WebAssembly is compiled in no time this way, and fast enough.
      args: ['--js-flags=--liftoff-only'],
    },
    viewport: { width: 392, height: 800 },
    hasTouch: true,
    locale: 'en-GB',
    timezoneId: 'Europe/Warsaw',
    trace: 'on-first-retry',
    // Each page would install the whole app beside what is tested.
    serviceWorkers: 'block',
  },
});
