import { create } from 'zustand';
import type { TextKey } from '../texts/text-keys';

export interface AppState {
  readonly appState: 'initState' | 'initializing' | 'initialized';
  /** What the splash page says of the start. */
  readonly progress: TextKey | undefined;
  /** What kept the app from starting. */
  readonly failure: unknown;
  readonly online: boolean;
  /** The first run has been left; ticking the terms alone doesn't do that. */
  readonly termsAccepted: boolean;
  readonly pinUnlocked: boolean;
  readonly accountRemovedShown: boolean;
  readonly continueOffline: boolean;
  /** A service stopped the app, with this text. */
  readonly blockingMessage: string | undefined;
  /** The traveller closed the app. */
  readonly closed: boolean;
}

export const useAppState = create<AppState>(() => ({
  appState: 'initState',
  progress: undefined,
  failure: undefined,
  online: false,
  termsAccepted: false,
  pinUnlocked: false,
  accountRemovedShown: false,
  continueOffline: false,
  blockingMessage: undefined,
  closed: false,
}));

export const setAppState = useAppState.setState;

/** A page in a browser can't end itself, so a locked page takes its place, which only a fresh start leaves. */
export function exitApplication(): void {
  setAppState({ closed: true });
}
