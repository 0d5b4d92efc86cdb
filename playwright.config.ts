import { defineConfig } from '@playwright/test';

export default defineConfig({
  testDir: 'e2e',
  fullyParallel: true,
  // Many of them wait for a bank or a minute to pass.
  workers: '75%',
  forbidOnly: Boolean(process.env.CI),
  retries: process.env.CI ? 1 : 0,
  reporter: 'line',
  timeout: 60_000,
  expect: { timeout: 15_000 },
  use: {
    ...(process.env.CHROMIUM && { launchOptions: { executablePath: process.env.CHROMIUM } }),
    viewport: { width: 392, height: 800 },
    hasTouch: true,
    locale: 'en-GB',
    timezoneId: 'Europe/Warsaw',
    trace: 'on-first-retry',
    // Each page would install the whole app beside what is tested.
    serviceWorkers: 'block',
  },
});
