import { create } from 'zustand';
import type { TextKey } from './texts/text-keys';

export interface AppState {
  /** Whether the start-up steps have been walked; until then nothing but the splash is shown. */
  readonly initialized: boolean;
  /** What the splash says of the start. */
  readonly progress: TextKey | undefined;
  /** What keeps the app from running: its stores can't be opened, or another window has taken them. */
  readonly failure: unknown;
  /** The first run has been left; ticking the terms alone doesn't do that. */
  readonly termsAccepted: boolean;
  /** The code that locks the app has yet to be entered. */
  readonly locked: boolean;
  /** The traveller knows that their account is being removed, and isn't told again before the next login or start. */
  readonly accountRemovedShown: boolean;
  readonly continueOffline: boolean;
  /** The traveller closed the app. */
  readonly closed: boolean;
}

export const useAppState = create<AppState>(() => ({
  initialized: false,
  progress: undefined,
  failure: undefined,
  termsAccepted: false,
  locked: true,
  accountRemovedShown: false,
  continueOffline: false,
  closed: false,
}));

export const setAppState = useAppState.setState;

/** A page in a browser can't end itself, so a locked page takes its place, which only a fresh start leaves. */
export function exitApplication(): void {
  setAppState({ closed: true });
}
