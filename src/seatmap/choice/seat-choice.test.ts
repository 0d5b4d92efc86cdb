/*
 * Checks the rules of choosing seats as pure functions, without a screen or a store. Small
 * builders make drawn places and picked seats, which go through stepOf, whose answer is a
 * question, a refusal or a changed choice. The other cases cover the bicycle places still lacking,
 * what leaving would lose and seats that others have got.
 */
import { expect, test } from 'vitest';
import type { DrawnPlace } from '#seatmap/data/seat-map-source';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { anySeat } from '#travel/travel';
import { choiceOf, lacksBikePlace, placesNeeded, stepOf, withoutGone, wouldLose } from './seat-choice';

const described = [{ language: 'pl', text: 'Przedział menedżerski' }];

/**
 * The type also serves as what is special about the place, so the list of agreed specials holds
 * the same numbers as the types used here.
 */
function place(number: number, placeType = 0, description: DrawnPlace['description'] = []): DrawnPlace {
  const position = { x: 0, y: 0, width: 40, height: 40, facing: undefined } as const;
  return { number, placeType, special: placeType, description, isFree: true, ...position };
}

/**
 * A bare number gives an ordinary seat of type 0, while a pair such as [91, 24] brings its own
 * type.
 */
function picked(
  carriage: number,
  ...seats: readonly (readonly [seat: number, placeType: number] | number)[]
) {
  return seats.map((one) => {
    const [seat, placeType] = typeof one === 'number' ? [one, 0] : one;
    return { ...anySeat, seatType: 'selected', placeType, carriage, seat, description: [] } as const;
  });
}

/**
 * No bicycle is needed here, though one is allowed, so that tapping a bicycle place still raises
 * the question.
 */
const forTwo = { seats: 2, bicycles: 1, bicyclesNeeded: 0 };

// Limits count only seats in the tapped carriage, 5, and come before any question. Hence two seats
// in carriage 4 don't make a third too many, and seat 14 there isn't given back by tapping 14
// here.
test.each([
  ['a first seat is taken', [], place(14), [14]],
  ['a second seat is taken', picked(5, 14), place(15), [14, 15]],
  ['a second tap gives it back', picked(5, 14, 15), place(14), [15]],
  ['a seat too many changes nothing', picked(5, 14, 15), place(16), 'grmEnoughSeats'],
  ['a seat in another carriage asks first', picked(4, 14, 15), place(14), 'otherCarriage'],
  ['the quiet zone asks first', [], place(59, 52), 'specialPlace'],
  ['what the service describes asks first', [], place(11, 5, described), 'specialPlace'],
  ['a first bicycle asks first', [], place(91, 24), 'specialPlace'],
  ['a bicycle too many is refused', picked(5, [91, 24]), place(92, 24), 'grmNoMoreBikes'],
  ['a bicycle may come when all start anew', picked(4, [91, 24]), place(92, 24), 'otherCarriage'],
])('%s', (_case, seats, tapped, outcome) => {
  const step = stepOf(choiceOf(seats), 5, tapped, forTwo);
  // Only the function named by the step's kind is called; the repeated check of the kind lets
  // TypeScript reach the fields of that variant.
  const reached = {
    ask: () => step.kind === 'ask' && step.question,
    refuse: () => step.kind === 'refuse' && step.reason,
    change: () => step.kind === 'change' && step.choice.seats.map(({ seat }) => seat),
  }[step.kind]();
  expect(reached).toEqual(outcome);
});

test('in another carriage the choice starts anew once all questions are answered, and no earlier', () => {
  const choice = choiceOf(picked(4, 14, 15));
  const tapped = place(59, 52);
  // The old seats must survive until the last yes, so one answer leads to the next question and
  // not to a change.
  expect(stepOf(choice, 5, tapped, forTwo, ['otherCarriage'])).toEqual({
    kind: 'ask',
    question: 'specialPlace',
  });
  expect(stepOf(choice, 5, tapped, forTwo, ['otherCarriage', 'specialPlace'])).toMatchObject({
    choice: { seats: picked(5, [59, 52]) },
  });
});

test('the map is asked for a place for each bicycle that comes along, also where it could be left behind', () => {
  const travel = exampleTravel(gdansk, poznan);
  const added = { ...travel, additionalTickets: ['bike', 'dog'] as const };
  expect(placesNeeded(added)).toEqual({ seats: 1, bicyclesNeeded: 1, keepsBicycles: false });
  // An exchange changes only whether the bicycle must stay; the count is the same, and the dog
  // adds nothing to it.
  const kept = { ...added, isExchange: true };
  expect(placesNeeded(kept)).toEqual({ seats: 1, bicyclesNeeded: 1, keepsBicycles: true });
});

test('whose bicycle comes along anyway isn’t asked about it', () => {
  expect(stepOf(choiceOf([]), 5, place(91, 24), { ...forTwo, bicyclesNeeded: 1 }).kind).toBe('change');
});

test.each([
  ['silence', 52, 'change'],
  ['a table', 50, 'change'],
  ['a wheelchair', 6, 'ask'],
  ['a companion', 53, 'ask'],
  ['a family', 51, 'ask'],
])(
  'whoever has agreed to a place for %s is only asked again where it is kept for some',
  (_case, type, kind) => {
    // The first step records the agreement in its choice unless the place is of a sort that is
    // asked about each time. The second tap passes no answers, so only that record can spare the
    // question. It takes another number, as the same one would give the seat back.
    const first = stepOf(choiceOf([]), 5, place(1, type), forTwo, ['specialPlace']);
    if (first.kind !== 'change') throw new Error(first.kind);
    expect(stepOf(first.choice, 5, place(2, type), forTwo).kind).toBe(kind);
  },
);

// Of two seats with one bicycle place needed, an empty choice still leaves room for an ordinary
// seat, as 2 > 1. After one ordinary seat, 1 <= 1 and the last must be for the bicycle.
test.each([
  ['nothing chosen', [], 1, false],
  ['nothing chosen', [], 2, true],
  ['one ordinary seat', picked(5, 14), 1, true],
  ['two ordinary seats', picked(5, 14, 15), 1, true],
  ['a place for one', picked(5, [91, 24], 15), 1, false],
  ['a place for one', picked(5, [91, 24], 15), 2, true],
  ['two ordinary seats', picked(5, 14, 15), 0, false],
])(
  'with %s of two, %j, a map that needs %i for bicycles asks for them: %j',
  (_case, seats, bicyclesNeeded, asks) => {
    expect(lacksBikePlace({ seats }, { seats: 2, bicyclesNeeded })).toBe(asks);
  },
);

// Order doesn't matter, but the comparison has to run both ways: with 15 given back, every
// remaining seat was there before, and only the look from the old seats finds the loss.
test.each([
  ['nothing chosen', [], [], false],
  ['the seats of before', picked(5, 14, 15), picked(5, 15, 14), false],
  ['another seat', picked(5, 14, 15), picked(5, 14, 16), true],
  ['the same numbers in another carriage', picked(5, 14), picked(6, 14), true],
  ['one given back', picked(5, 14, 15), picked(5, 14), true],
  ['all given back', picked(5, 14, 15), [], false],
])('the map knows whether leaving with %s would lose it', (_case, before, seats, isLost) => {
  expect(wouldLose({ ...choiceOf(before), seats })).toBe(isLost);
});

test('a seat that others have got leaves the choice, which isn’t a change of the traveller’s', () => {
  const seats = picked(5, 14, 15);
  // The gone seat is cut from the same array because withoutGone compares objects by identity; an
  // equal seat built anew would remove nothing. It leaves both the present and the earlier seats,
  // so the two still match.
  const left = withoutGone(choiceOf(seats), seats.slice(0, 1));
  expect(left.seats).toEqual(picked(5, 15));
  expect(wouldLose(left)).toBe(false);
});
