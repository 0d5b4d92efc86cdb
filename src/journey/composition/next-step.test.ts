import { expect, test } from 'vitest';
import { nextStep } from './next-step';

const ready = {
  isBlocked: false,
  isFull: false,
  lacksPlace: false,
  isPausing: false,
  hasClass: true,
  lacksSeat: false,
  hasOpenOtherWay: false,
  isOnWayBack: false,
  isSignedIn: true,
};
const nothing = { ...ready, hasClass: false, hasOpenOtherWay: true, isSignedIn: false };

test.each([
  [{ ...nothing, isBlocked: true, lacksPlace: true, isPausing: true }, 'back'],
  [{ ...nothing, isFull: true, isPausing: true }, 'chooseOtherTrain'],
  [{ ...nothing, lacksPlace: true, isPausing: true }, 'changePlaceType'],
  [{ ...nothing, isPausing: true }, 'tradeBreak'],
  [{ ...nothing, lacksSeat: true }, 'changeClass'],
  [{ ...nothing, hasClass: true, lacksSeat: true }, 'selectPlace'],
  [{ ...nothing, hasClass: true }, 'choosePlaceBack'],
  [{ ...nothing, hasClass: true, isOnWayBack: true }, 'choosePlaceThere'],
  [{ ...ready, isSignedIn: false }, 'logInToBuy'],
  [ready, 'summary'],
])('with %j the next step is "%s"', (facts, step) => {
  expect(nextStep(facts)).toBe(step);
});
