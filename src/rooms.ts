import { type ComponentType, lazy } from 'react';

/** Loads a screen when it is first shown, or a little earlier where somebody knows that it will be. */
function later<Name extends string, Props>(
  name: Name,
  load: () => Promise<Record<Name, ComponentType<Props>>>,
) {
  return Object.assign(
    lazy(async () => ({ default: (await load())[name] })),
    { load },
  );
}

/** The screens that the core or other features open. */
export const rooms = {
  FirstRunPage: later('FirstRunPage', () => import('./account/first-run-page')),
  FirstRunOfflinePage: later('FirstRunOfflinePage', () => import('./account/first-run-offline-page')),
  OfflinePage: later('OfflinePage', () => import('./account/offline-page')),
  AccountRemovedPage: later('AccountRemovedPage', () => import('./account/account-removed-page')),
  LoginPage: later('LoginPage', () => import('./account/login-page')),
  LoginScreen: later('LoginScreen', () => import('./account/login-screen')),
  PinEntryScreen: later('PinEntryScreen', () => import('./account/pin-entry-screen')),
  PinSetUpScreen: later('PinSetUpScreen', () => import('./account/pin-set-up-screen')),
  AccountPage: later('AccountPage', () => import('./account/account-page')),
  BuyPage: later('BuyPage', () => import('./search/buy-page')),
  ComingSoonPage: later('ComingSoonPage', () => import('./search/coming-soon-page')),
};

export type Rooms = typeof rooms;
