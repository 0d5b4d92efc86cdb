/*
 * Starts the app in the browser. Error reports, rooms, roads and navigation are set up first, then
 * the React root is made, and it is rendered when startApp calls back. The app's files are kept
 * for a start without a network after startApp has settled.
 */
import '@fontsource-variable/montserrat/index.css';
import './design/look/palette.css';
import './design/look/scale.css';
import './design/look/base.css';
import { StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { giveRoads } from './core/navigation/roads';
import { giveRooms } from './core/navigation/rooms';
import { startNavigation } from './core/navigation/screens';
import { installErrorReports, reportUncaughtError } from './core/reports/error-reports';
import { keepAppFiles } from './platform/app-files';
import { roads, rooms } from './rooms';
import { AppRoot } from './start/app-root';
import { startApp } from './start/start-app';

installErrorReports();
giveRooms(rooms);
giveRoads(roads);
startNavigation();

/**
 * Errors that a boundary has caught are reported the same way as those that escape.
 */
const root = createRoot(document.getElementById('root') as HTMLElement, {
  onUncaughtError: reportUncaughtError,
  onCaughtError: reportUncaughtError,
});

async function main(): Promise<void> {
  // Awaited before startApp, so that what runs from there on finds Temporal in browsers that lack
  // it.
  if (!('Temporal' in globalThis)) await import('temporal-polyfill/global');
  await startApp(() =>
    root.render(
      <StrictMode>
        <AppRoot />
      </StrictMode>,
    ),
  );
  await keepAppFiles();
}

void main();
