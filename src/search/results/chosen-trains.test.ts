import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import { withConnection } from '#travel/change-travel';
import { exampleTrain, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import type { Journey } from '#travel/journey';
import { asListed, wayOn } from './chosen-trains';

const there = exampleTrain(9, 12);
const back = exampleTrain(15, 18);

function journeyWith(onWayThere?: Connection, ...onWayBack: readonly (Connection | undefined)[]): Journey {
  const outbound = withConnection(exampleTravel(gdansk, poznan), onWayThere);
  if (onWayBack.length === 0) return { kind: 'oneWay', outbound };
  return {
    kind: 'return',
    outbound,
    returnTravel: withConnection(exampleTravel(poznan, gdansk), onWayBack[0]),
  };
}

test.each([
  ['without a train, to those there', journeyWith(), 8, 'there'],
  ['with the only one, to classes and seats', journeyWith(there), 8, 'composition'],
  ['with the first of two, to those back', journeyWith(there, undefined), 8, 'back'],
  ['with the second of two, to those there', journeyWith(undefined, back), 8, 'there'],
  ['with both, to classes and seats', journeyWith(there, back), 8, 'composition'],
  ['with one that has left, to a new search', journeyWith(there, back), 10, 'newSearch'],
])('the button leads %s', (_, journey, hour, expected) => {
  expect(wayOn(journey, warsawTime(2026, 5, 10, hour))).toBe(expected);
});

test('a chosen train stays as long as it is listed, as it is now', () => {
  const travel = withConnection(exampleTravel(gdansk, poznan), there);
  const late = { ...there, arrival: warsawTime(2026, 5, 10, 13) };
  expect(asListed(travel, [back, late]).connection).toBe(late);
  expect(asListed(travel, [back]).connection).toBeUndefined();
});

test('of one train to two stations of a city, the station that was chosen stays', () => {
  const further = { ...there, legs: there.legs.map((leg) => ({ ...leg, toStation: poznan.code })) };
  const travel = withConnection(exampleTravel(gdansk, poznan), further);
  expect(asListed(travel, [there, { ...further }]).connection?.legs).toBe(further.legs);
});
