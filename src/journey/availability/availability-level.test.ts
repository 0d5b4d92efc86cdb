import { expect, test } from 'vitest';
import { availabilityLevel, fullest } from './availability-level';

function places(trainClass: string, all: number, blocked: number, reserved: number) {
  return { trainClass, all, blocked, reserved };
}

test.each([
  [3, 'low'],
  [4, 'medium'],
  [7, 'high'],
  [8, 'veryHigh'],
])('with %i of 8 places reserved, and 2 more that nobody can reserve, a train is %s', (reserved, level) => {
  expect(availabilityLevel([places('CLASS_2', 10, 2, reserved)])).toBe(level);
});

test.each([
  [4, 'medium'],
  [8, 'high'],
  [10, 'veryHigh'],
])('a train with %i of 10 places reserved has just become %s', (reserved, level) => {
  expect(availabilityLevel([places('CLASS_2', 10, 0, reserved)])).toBe(level);
});

test('both classes count together, or one of them alone', () => {
  const train = [places('CLASS_1', 10, 0, 9), places('CLASS_2', 90, 0, 9)];
  expect(availabilityLevel(train)).toBe('low');
  expect(availabilityLevel(train, 'CLASS_1')).toBe('high');
  expect(availabilityLevel(train, 'CLASS_3')).toBe('veryHigh');
  expect(availabilityLevel([])).toBeUndefined();
  expect(availabilityLevel([places('CLASS_2', 0, 0, 0)])).toBeUndefined();
});

test('of several trains the fullest counts, as far as it is known', () => {
  expect(fullest(['medium', 'high', undefined, 'low'])).toBe('high');
  expect(fullest([undefined])).toBeUndefined();
});
