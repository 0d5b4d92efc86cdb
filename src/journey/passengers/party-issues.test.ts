/*
 * Checks what is wrong with a party and which single step is offered to put it right. Small
 * builders make parties from the example tariff, and each is put through the remedy, the issues of
 * the party as a whole and the issues of each passenger. Problems of one passenger must show up in
 * that passenger's row and not among the shared ones.
 */
import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import type { SaleDiscount } from '#records/offers/sale-discount';
import { exampleTariff } from '#travel/example-tariff';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newPassenger, type Passenger } from '#travel/party/passenger';
import { withOfferOfKind } from '#travel/party/special-offers';
import type { DomesticTravel } from '#travel/travel';
import { partyIssues, rowIssues, sharedIssues } from './party-issues';
import { type Remedy, remedyFor } from './party-remedy';

const tariff = await exampleTariff();
/**
 * A fixed time, so that the results don't depend on the day the tests run.
 */
const today = warsawTime(2026, 5, 1, 12);
const [fullFare, pupil, staff] = [1010, 1370, 1400];

/**
 * Without a code no discount matches, which gives a passenger who has none.
 */
function person(age: Passenger['age'], code?: number): Passenger {
  return newPassenger<SaleDiscount>(
    age,
    tariff.discounts.find((discount) => discount.code === code),
  );
}

function party(kind: 'regular' | 'family', ...passengers: readonly Passenger[]): DomesticTravel {
  return withOfferOfKind({ ...exampleTravel(gdansk, poznan), passengers }, kind, tariff);
}

const adult = person('adult', fullFare);
/**
 * Seven adults are more than one party may have.
 */
const crowd = Array.from({ length: 7 }, () => adult);

// A remedy can come without any issue text: a family ticket without a child and an empty party
// only ask for someone to be added. Positions count from 0, so the child behind the adult is at 1.
test.each<[string, DomesticTravel, remedy: Remedy | undefined, shared: string[], rows: string[]]>([
  ['a sound party', party('regular', adult, person('child', pupil)), undefined, [], []],
  ['a family ticket without a child', party('family', adult), { kind: 'add', age: 'child' }, [], []],
  ['nobody', party('regular'), { kind: 'add', age: 'adult' }, [], []],
  ['too many', party('regular', ...crowd), { kind: 'remove' }, ['validationPersonLimit'], []],
  [
    'a child without a discount',
    party('regular', adult, person('child')),
    { kind: 'discount', position: 1 },
    [],
    ['validationDiscountIsMandatory'],
  ],
  [
    'staff without a railway',
    party('regular', person('adult', staff)),
    { kind: 'discount', position: 0 },
    [],
    ['validationRailwayCompanyCode'],
  ],
])('%s', (_, travel, remedy, shared, rows) => {
  const textsOf = (issues: ReturnType<typeof partyIssues>) => issues.map(({ text }) => text);
  expect(remedyFor(travel, today, false)).toEqual(remedy);
  expect(textsOf(sharedIssues(travel, today))).toEqual(shared);
  expect(textsOf(travel.passengers.flatMap((one) => rowIssues(one, travel, today)))).toEqual(rows);
});

test('only the passenger whose discount the offer refuses is told so', () => {
  const travel = { ...party('regular', adult, person('child', pupil)) };
  // The list now holds neither 1010 nor 1370, yet only the pupil gets an issue: the adult's full
  // fare passes without being listed.
  const offer = travel.offer && { ...travel.offer, discounts: [1] };
  const refused = travel.passengers.map((one) => rowIssues(one, { ...travel, offer }, today).length);
  expect(refused).toEqual([0, 1]);
  expect(sharedIssues({ ...travel, offer }, today)).toEqual([]);
});

// A missing station is no issue of the party, so passengers can be settled before the route is.
test('stations that are still missing don’t keep a party from being taken', () => {
  const travel = party('regular', adult);
  const route = { ...travel.route, fromStation: undefined };
  expect(partyIssues({ ...travel, route }, today)).toEqual([]);
});

// The last argument says that the service refused the combination. An empty party still needs an
// adult first.
test('the service’s refusal asks for other discounts, unless something else comes first', () => {
  expect(remedyFor(party('regular', adult), today, true)).toEqual({ kind: 'combine' });
  expect(remedyFor(party('regular'), today, true)).toEqual({ kind: 'add', age: 'adult' });
});
