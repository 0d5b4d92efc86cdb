/*
 * Checks how the two ways of a journey follow each other when one of them changes. The tests share
 * one return journey, built at the top from a way there with two stops and a chosen connection.
 * Each change gives a new journey, so the tests can start from the same values.
 */
import { expect, test } from 'vitest';
import {
  berlin,
  bydgoszcz,
  exampleConnection,
  exampleDefaults,
  exampleTravel,
  gdansk,
  poznan,
  torun,
} from './example-travel';
import { hasAllStations, type Journey, toReturn, travelsOf, withOutbound, withReturnTravel } from './journey';
import { withRoute } from './travel/change-route';
import { addPassenger, withConnection, withDeparture } from './travel/change-travel';
import { withFacility } from './travel/facility-filter';
import { newPassenger } from './travel/passenger';
import { emptyRoute } from './travel/travel';

/**
 * With neither choice shared, only the route and the departure of the way there can affect the way
 * back.
 */
const nothing = { ticket: false, filter: false };
const outbound = exampleTravel(gdansk, poznan, bydgoszcz, torun);
const journey = toReturn({ kind: 'oneWay', outbound: withConnection(outbound, exampleConnection) });
const { returnTravel } = journey;
/**
 * Undefined for a one-way journey, which has a single travel.
 */
const wayBackOf = (changed: Journey) => travelsOf(changed)[1];

test('the way back is the way there the other way round, a day later', () => {
  expect(returnTravel.route).toMatchObject({ fromStation: poznan, toStation: gdansk });
  expect(returnTravel.route.viaStations.map(({ station }) => station)).toEqual([torun, bydgoszcz]);
  // The way there leaves on 10 May at 08:15, and the way back keeps the hour. The connection
  // chosen for the way there isn't carried over.
  expect(returnTravel.departure.toPlainDateTime().toString()).toBe('2026-05-11T08:15:00');
  expect(returnTravel.connection).toBeUndefined();
});

test('new stations turn the way back too, also across the border', () => {
  const chosen = withReturnTravel(journey, withConnection(returnTravel, exampleConnection));
  const abroad = withRoute(
    outbound,
    { ...emptyRoute, fromStation: gdansk, toStation: berlin },
    exampleDefaults,
  );
  // The kind changes with the route, so the way back is built anew from the way there and loses
  // its connection. Its own departure is kept.
  const turned = wayBackOf(withOutbound(chosen, abroad, nothing));
  expect(turned).toMatchObject({
    kind: 'international',
    route: { fromStation: berlin, toStation: gdansk },
    connection: undefined,
  });
  expect(turned?.departure).toEqual(returnTravel.departure);
});

test('the ticket and the filter are the same both ways only where that is wanted', () => {
  const party = addPassenger(outbound, newPassenger('adult', exampleDefaults.discount));
  const changed = { ...party, filter: withFacility(party.filter, 'bike', true) };
  // The route is still the same object, so the way back isn't turned again and comes through as
  // the very same object.
  expect(wayBackOf(withOutbound(journey, changed, nothing))).toBe(returnTravel);
  expect(wayBackOf(withOutbound(journey, changed, { ticket: true, filter: true }))).toEqual({
    ...returnTravel,
    passengers: changed.passengers,
    filter: changed.filter,
  });
});

test('nobody comes back before leaving', () => {
  // Leaving moves from 10 to 15 May, past the return on 11 May, which is therefore put on 16 May.
  const later = withDeparture(outbound, outbound.departure.add({ days: 5 }));
  expect(wayBackOf(withOutbound(journey, later, nothing))?.departure).toEqual(
    later.departure.add({ days: 1 }),
  );
});

test('a way back that loses its stations is given up, but one that never had any is not', () => {
  // One known station is enough for a way back not to count as blank.
  const blank = { ...returnTravel, route: emptyRoute };
  const halfKnown = { ...returnTravel, route: { ...emptyRoute, fromStation: poznan } };
  const incomplete = withReturnTravel(journey, halfKnown);
  expect([incomplete.kind, hasAllStations(incomplete)]).toEqual(['return', false]);
  expect(withReturnTravel(incomplete, blank).kind).toBe('oneWay');
  // The way back was blank before, so nothing is lost and the journey stays a return.
  expect(withReturnTravel({ ...journey, returnTravel: blank }, blank).kind).toBe('return');
});
