import { expect, test } from 'vitest';
import type { SaleDiscount } from '#records/offers/sale-discount';
import type { PriceLine } from '#records/price-line';
import { placeKindCodes } from '#records/trains/place';
import { changeTravel, type Way } from '#travel/basket';
import { withConnection } from '#travel/change-travel';
import { exampleBasket } from '#travel/example-basket';
import { exampleTrain } from '#travel/example-travel';
import type { Journey } from '#travel/journey';
import { newPassenger } from '#travel/party/passenger';
import type { Travel } from '#travel/travel';
import { chosenParts, nextStep } from './next-step';

const ready = {
  isBlocked: false,
  isFull: false,
  lacksPlace: false,
  isPausing: false,
  hasClass: true,
  lacksSeat: false,
  hasOpenParty: false,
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
  [{ ...nothing, hasClass: true, hasOpenParty: true }, 'checkWhoTravels'],
  [{ ...nothing, hasClass: true }, 'choosePlaceBack'],
  [{ ...nothing, hasClass: true, isOnWayBack: true }, 'choosePlaceThere'],
  [{ ...ready, isSignedIn: false }, 'logInToBuy'],
  [ready, 'summary'],
])('with %j the next step is "%s"', (facts, step) => {
  expect(nextStep(facts)).toBe(step);
});

const { andBack, oneWay, now } = await exampleBasket();
const [seat, couchette] = [placeKindCodes.seat, placeKindCodes.couchette].map((placeKind) => ({
  placeKind,
  travelClass: 2,
  offer: 0,
  flexibility: 0,
}));
const line = seat as PriceLine;
const [leg] = exampleTrain(9, 12).legs;
if (!leg) throw new Error('The example has changed');
const train = { ...exampleTrain(9, 12), legs: [{ ...leg, placeKinds: [1, 2], placeTypes: [2, 13] }] };

/** By the same train on each way, with what is chosen there. */
function journeyWith(there: typeof seat, back?: typeof seat): Journey {
  const choose = (basket: typeof andBack, way: Way, priceLine: typeof seat) =>
    changeTravel(basket, way, (travel) => ({ ...withConnection(travel, train), priceLine }));
  return choose(choose(back ? andBack : oneWay, 'there', there), 'back', back).journey;
}

const [complete, open] = [false, true];

function withUnknownPartyBack(journey: Journey): Journey {
  if (journey.kind === 'oneWay') return journey;
  const { returnTravel } = journey;
  const passengers = [newPassenger<SaleDiscount>('child', undefined)];
  return { ...journey, returnTravel: { ...returnTravel, passengers } as Travel };
}

test.each<[string, Journey, Way, { there?: PriceLine; back?: PriceLine }, boolean, object]>([
  ['one way', journeyWith(seat), 'there', { there: line }, false, [true, complete, complete]],
  ['a class that is sold out', journeyWith(seat), 'there', {}, false, [false, complete, complete]],
  ['one whose price is asked for', journeyWith(seat), 'there', {}, true, [true, complete, complete]],
  ['no compartment yet', journeyWith(couchette), 'there', { there: line }, false, [true, open, complete]],
  [
    'both ways',
    journeyWith(seat, seat),
    'there',
    { there: line, back: line },
    false,
    [true, complete, complete],
  ],
  ['no class back', journeyWith(seat, seat), 'there', { there: line }, false, [true, complete, open]],
  ['no class there', journeyWith(seat, seat), 'back', { back: line }, false, [true, complete, open]],
  [
    'no compartment there',
    journeyWith(couchette, seat),
    'back',
    { there: line, back: line },
    false,
    [true, complete, open],
  ],
  [
    'a party back of which something has to be said',
    withUnknownPartyBack(journeyWith(seat, seat)),
    'there',
    { there: line, back: line },
    false,
    [true, complete, open],
  ],
])('%s: what is chosen, and what is open', (_, journey, way, { there, back }, isWaiting, expected) => {
  const prices = { lines: { there, back }, isWaiting };
  const { hasClass, lacksSeat, hasOpenOtherWay } = chosenParts(journey, way, prices, now);
  expect([hasClass, lacksSeat, hasOpenOtherWay]).toEqual(expected);
});
