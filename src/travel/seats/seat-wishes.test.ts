import { expect, test } from 'vitest';
import type { ConnectionLeg } from '#records/connections/connection';
import { offerCodesAbroad } from '#records/offers/offer-codes';
import type { PriceChoice } from '#records/price-line';
import { placeTypeCodes } from '#records/trains/place';
import { referenceTasks } from '#store/reference-update';
import { find } from '#store/table';
import { placeLocations, placesTypes } from '#store/tables/reference-tables';
import {
  exampleDefaults,
  exampleReservation,
  exampleTrain,
  exampleTravel,
  gdansk,
  poznan,
} from '#travel/example-travel';
import { newPassenger } from '#travel/party/passenger';
import { anySeat, type DomesticTravel, type SeatPreference, type Travel } from '#travel/travel';
import { berthChoice, draftWish, wayToFit, wishForm } from './seat-wishes';

for (const { name } of [placesTypes, placeLocations]) {
  await referenceTasks.find((task) => task.name === name)?.update();
}
const tables = { types: await find(placesTypes), locations: await find(placeLocations) };

type Passengers = DomesticTravel['passengers'];

const [example] = exampleTrain(21, 31).legs;
if (!example) throw new Error('The example train has changed');
const night: ConnectionLeg = {
  ...example,
  placeKinds: [1, 2, 3],
  placeTypes: [1, 12, 13, 14, 101, 102, 103],
  compartmentGenders: ['male', 'female', 'mix'],
};
const day: ConnectionLeg = { ...night, placeKinds: [1], placeTypes: [1, 2, 6, 24, 51, 52] };
const fast = { ...day, category: 'VXA' };
const oneKind = { ...day, placeTypes: [2] };

const [adult, child] = (['adult', 'child'] as const).map((age) =>
  newPassenger(age, exampleDefaults.discount),
);
if (!adult || !child) throw new Error('The example party has changed');
const alone = [adult];
const pair = [adult, adult];
const family = [...pair, child, child, child];

const by = (placeKind: number, travelClass = 2): PriceChoice => {
  return { placeKind, travelClass, offer: 0, flexibility: 0 };
};
const [seats, couchettes, beds] = [by(1), by(2), by(3)];

function travelBy(priceLine: PriceChoice, legs: readonly ConnectionLeg[], passengers: Passengers): Travel {
  const connection = { ...exampleTrain(21, 31), legs };
  return { ...exampleTravel(gdansk, poznan), connection, priceLine, passengers };
}

/** The form for the first of the trains, once something was said. */
function formOf(travel: Travel, said: Partial<SeatPreference> = {}) {
  const { wish, places } = draftWish(travel, 0);
  const leg = travel.connection?.legs[0] ?? day;
  return wishForm(travel, leg, { wish: { ...wish, ...said }, places }, tables);
}

const codes = (entries: readonly { readonly code: number }[]) => entries.map(({ code }) => code);

test.each<[string, PriceChoice, readonly ConnectionLeg[], Passengers, offered: readonly number[]]>([
  ['a train offers the seats that it has', seats, [day], alone, [1, 2, 6, 24, 51, 52]],
  ['in the first class only its own', by(1, 1), [day], alone, [1, 2, 52]],
  ['one usual kind needs no question', seats, [oneKind], alone, []],
  ['bicycles and wheelchairs are a matter of all trains', seats, [day, day], alone, [1, 2, 51, 52]],
  ['a day train before a night train has seats', couchettes, [day, night], alone, [1, 2, 51, 52]],
  ['somebody alone can lie in any compartment', couchettes, [night], alone, [12, 13, 14]],
  ['two need one for two', beds, [night], pair, [102, 103]],
  ['and five find none with beds', beds, [night], family, []],
])('%s', (_, choice, legs, party, offered) => {
  expect(codes(formOf(travelBy(choice, legs, party)).placeTypes)).toEqual(offered);
});

test('a fare that takes no bicycles offers no place for one', () => {
  const abroad = (offer: number) => {
    const travel = travelBy({ ...seats, offer }, [day], []);
    return codes(formOf({ ...travel, kind: 'international' } as Travel).placeTypes);
  };
  expect(abroad(offerCodesAbroad.dayTrains)).toContain(placeTypeCodes.bicycle);
  expect(abroad(offerCodesAbroad.bothWays)).not.toContain(placeTypeCodes.bicycle);
});

test('nor does a mere seat for the holder of a season ticket', () => {
  const travel = travelBy(seats, [day], alone);
  if (travel.kind !== 'domestic') throw new Error('The example travel has changed');
  expect(codes(formOf(exampleReservation(travel)).placeTypes)).toEqual([1, 2, 6, 51, 52]);
});

test.each<[string, PriceChoice, ConnectionLeg, Passengers, placeType: number, locations: readonly number[]]>([
  ['a seat lies anywhere', seats, day, alone, 0, [1, 2, 3]],
  ['but in no middle where there are two beside each other', seats, fast, pair, 0, [1, 2]],
  ['a kind of seat names its own locations', seats, day, alone, 52, [1, 2]],
  ['also on such a train', seats, fast, alone, 1, [1, 2, 3]],
  ['three can’t choose', seats, day, [...pair, adult], 0, []],
  ['a berth lies nowhere before there is a compartment', couchettes, night, alone, 0, []],
  ['then it is one above another', couchettes, night, alone, 14, [4, 5, 6]],
  ['who fills a compartment has all of it', beds, night, pair, 102, []],
])('%s', (_, choice, leg, party, placeType, locations) => {
  expect(codes(formOf(travelBy(choice, [leg], party), { placeType }).locations)).toEqual(locations);
});

const certain = { seatType: 'selected', carriage: 3, seat: 11 } as const;
const beside = { ...certain, seatType: 'nextTo' } as const;

test.each<
  [
    string,
    PriceChoice,
    Passengers,
    said: Partial<SeatPreference>,
    wish: Partial<SeatPreference>,
    lacks?: string,
  ]
>([
  ['any seat needs no word', seats, alone, {}, {}],
  ['a certain place lies where it lies', seats, alone, { ...certain, location: 1 }, certain],
  ['it has a carriage', seats, alone, { ...certain, carriage: 0 }, { ...certain, carriage: 0 }, 'carriage'],
  ['and a number', seats, alone, { ...beside, seat: 0 }, { ...beside, seat: 0 }, 'seat'],
  ['two can’t name their place', seats, pair, certain, {}],
  ['but that of a friend', seats, pair, beside, beside],
  ['numbers are forgotten with their switch', seats, alone, { ...certain, seatType: 'default' }, {}],
  ['a berth is in a compartment', couchettes, alone, {}, {}, 'compartment'],
  ['who shares a bedroom says with whom', beds, alone, { placeType: 102 }, { placeType: 102 }, 'gender'],
  [
    'and where they would like to lie',
    beds,
    alone,
    { placeType: 102, gender: 'mix', location: 4 },
    { placeType: 102, gender: 'mix', location: 4 },
  ],
  [
    'which is forgotten in a compartment of one’s own',
    beds,
    alone,
    { placeType: 101, gender: 'male', location: 4 },
    { placeType: 101 },
  ],
  ['nobody chooses the only compartment', couchettes, family, {}, { placeType: 14 }],
])('%s', (_, choice, party, said, wish, lacks) => {
  const form = formOf(travelBy(choice, [choice === seats ? day : night], party), said);
  expect(form.wish).toEqual({ ...anySeat, ...wish });
  expect(form.missing).toBe(lacks);
});

test('a bed is asked for no company where its train knows none', () => {
  const train: ConnectionLeg = { ...night, compartmentGenders: ['any'] };
  const { genders, missing } = formOf(travelBy(beds, [train], alone), { placeType: 102 });
  expect([genders, missing]).toEqual([[], undefined]);
});

test('the form goes on with the wish that was saved, and not with seats from the map', () => {
  const saved = (seat: SeatPreference, count: number) =>
    draftWish({ ...travelBy(couchettes, [night], family), seatPreferences: [Array(count).fill(seat)] }, 0);
  const couchette = { ...anySeat, placeType: 13 };
  expect(saved(couchette, 4)).toEqual({ wish: couchette, places: 4 });
  expect(saved({ ...anySeat, ...certain, description: [] }, 4)).toEqual({ wish: anySeat, places: 5 });
});

test('a party that fits into no compartment hears what helps', () => {
  const helpFor = (choice: PriceChoice, party: Passengers, placeTypes = night.placeTypes) => {
    const train = { ...night, placeTypes };
    const travel = travelBy(choice, [train], party);
    return [berthChoice(travel, train), wayToFit(travel, train, party.length)];
  };
  const five = [...pair, ...pair, adult];
  expect(helpFor(beds, family)).toEqual([[2, 5], 'fewerBerths']);
  expect(helpFor(beds, five)).toEqual([undefined, 'couchettes']);
  expect(helpFor(beds, five, [103])).toEqual([undefined, 'smallerGroups']);
  expect(helpFor(couchettes, five, [13, 103])).toEqual([undefined, 'smallerGroups']);
});
