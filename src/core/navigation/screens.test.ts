/*
 * Checks that `screenOfNow` remembers the screen on top or, with none open, the main place, and
 * compares that with the later state.
 */
import { expect, test } from 'vitest';
import { screenOfNow, useNavigation } from './screens';

test('what was begun on a screen or a main place knows when the traveller has left it', () => {
  const screen = { id: 1, isDialog: false, draw: () => null, leave: () => {} };
  useNavigation.setState({ place: '/mgastrel', screens: [] });
  const isAtMeal = screenOfNow();
  useNavigation.setState({ screens: [screen] });
  const isOnScreen = screenOfNow();
  expect([isAtMeal(), isOnScreen()]).toEqual([true, true]);
  useNavigation.setState({ screens: [] });
  // `isAtMeal` was taken with no screen open, so it follows the place alone and ignores screens
  // that open or close above it.
  expect([isAtMeal(), isOnScreen()]).toEqual([true, false]);
  useNavigation.setState({ place: '/buy' });
  expect(isAtMeal()).toBe(false);
});
