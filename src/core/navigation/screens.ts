import type { ReactNode } from 'react';
import { create } from 'zustand';
import { type Place, placeOf } from './routes';

export type Answer<T> = (value?: T) => void;

export interface OpenScreen {
  readonly id: number;
  readonly draw: () => ReactNode;
  /** A dialog lies on the screen below, which stays in view. */
  readonly isDialog: boolean;
  /** Leaves the screen without an answer. */
  readonly leave: () => void;
}

interface Navigation {
  /** The main place that everything else is opened from. */
  readonly place: Place;
  /** What lies above it, the screen in view last. */
  readonly screens: readonly OpenScreen[];
}

export const useNavigation = create<Navigation>(() => ({ place: '/buy', screens: [] }));

let lastId = 0;

/**
 * Opens a screen above the others and gives what it answers: nothing when the traveller leaves it by going back. The
 * screens below stay as they are.
 */
export function openScreen<T>(draw: (answer: Answer<T>) => ReactNode): Promise<T | undefined> {
  return open(draw, false);
}

/** Opens a dialog or a sheet on the screen in view. It is left and answers like a screen. */
export function openDialog<T>(draw: (answer: Answer<T>) => ReactNode): Promise<T | undefined> {
  return open(draw, true);
}

function open<T>(draw: (answer: Answer<T>) => ReactNode, isDialog: boolean): Promise<T | undefined> {
  return new Promise((resolve) => {
    lastId += 1;
    const id = lastId;
    const answer: Answer<T> = (value) => {
      resolve(value);
      closeFrom(id);
    };
    const screen = { id, isDialog, draw: () => draw(answer), leave: () => resolve(undefined) };
    useNavigation.setState(({ screens }) => ({ screens: [...screens, screen] }));
    void matchHistory();
  });
}

/** Tells later whether the screen that is in view now is still open, or the main place where there is none above it. */
export function screenOfNow(): () => boolean {
  const { place, screens } = useNavigation.getState();
  const screen = screens.at(-1);
  return () => {
    const now = useNavigation.getState();
    return screen ? now.screens.includes(screen) : now.place === place;
  };
}

/** Closes the screen and whatever was opened from it. */
export function closeFrom(id: number): void {
  const { screens } = useNavigation.getState();
  const place = screens.findIndex((screen) => screen.id === id);
  if (place >= 0) keepScreens(place);
}

function keepScreens(count: number): void {
  const { screens } = useNavigation.getState();
  useNavigation.setState({ screens: screens.slice(0, count) });
  for (const screen of screens.slice(count).toReversed()) screen.leave();
  void matchHistory();
}

/** Has something done whenever no screen lies above a main place any more: whoever is back there begins something else. */
export function onMainPlace(act: () => void): void {
  useNavigation.subscribe(({ screens }) => {
    if (screens.length === 0) act();
  });
}

/** Goes to a main place and leaves all that was open. */
export function goTo(place: Place): void {
  useNavigation.setState({ place });
  keepScreens(0);
}

/**
 * Begins with the place that the browser was asked for. Its back button and gesture close screens, and lead from any place to
 * the purchase before they leave the app.
 */
export function startNavigation(): void {
  useNavigation.setState({ place: placeOf(location.pathname) });
  addEventListener('popstate', () => {
    if (matching) return;
    const kept = depth() - depthOfPlace();
    if (kept < 0) goTo('/buy');
    else if (kept < useNavigation.getState().screens.length) keepScreens(kept);
    else void matchHistory();
  });
  void matchHistory();
}

function depthOfPlace(): number {
  return useNavigation.getState().place === '/buy' ? 0 : 1;
}

/** How many entries of the app lie below the browser's present one. */
function depth(): number {
  return Number(history.state?.depth ?? 0);
}

let matching = false;

/**
 * Brings the browser's history to the depth of the open screens. It makes one move at a time and waits for it, as a move
 * that is asked for while another still runs is lost.
 */
async function matchHistory(): Promise<void> {
  if (matching) return;
  matching = true;
  // What opens right after others have closed takes over an entry of theirs: with none left, a step back would leave the app.
  await undefined;
  for (;;) {
    const { place, screens } = useNavigation.getState();
    const missing = depthOfPlace() + screens.length - depth();
    if (missing < 0) await goBack(-missing);
    else if (missing > 0) history.pushState({ depth: depth() + 1 }, '', place);
    else if (location.pathname !== place) history.replaceState({ depth: depth() }, '', place);
    else break;
  }
  matching = false;
}

/** Goes back by this many entries. Where they are gone, the present one stands for the depth from now on. */
function goBack(entries: number): Promise<void> {
  return new Promise((resolve) => {
    const giveUp = setTimeout(() => {
      history.replaceState({ depth: depth() - entries }, '');
      resolve();
    }, 1000);
    const arrived = () => {
      clearTimeout(giveUp);
      resolve();
    };
    addEventListener('popstate', arrived, { once: true });
    history.go(-entries);
  });
}
