import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { internationalOffer } from '#records/offers/offer';
import { withSeasonCard } from '#records/offers/season-card';
import type { Station } from '#records/stations/station';
import {
  berlin,
  bydgoszcz,
  exampleConnection,
  exampleDefaults,
  exampleTravel,
  gdansk,
  poznan,
  torun,
} from '#travel/example-travel';
import {
  type InternationalPassenger,
  newInternationalPassenger,
  newPassenger,
} from '#travel/party/passenger';
import type { DomesticTravel, InternationalTravel, Travel } from '#travel/travel';
import { offerFits } from './offer-rules';
import { validateTravel } from './validate-travel';

const { discount: fullFare, offer: exampleOffer, internationalDiscounts } = exampleDefaults;
if (!fullFare || !exampleOffer || !internationalDiscounts.child) throw new Error('An example is missing');
const offer = { ...exampleOffer, discounts: [1, 2, 3, 4, 5] };
const sound: DomesticTravel = { ...exampleTravel(gdansk, poznan), offer };
const today = warsawTime(2026, 5, 1, 12);
const tomorrow = today.toPlainDate().add({ days: 1 });

function textsFor(travel: Travel, now = today): string[] {
  return validateTravel(travel, now).map(({ text }) => text);
}

test('a sound travel has no issues, and one without anything is told what matters most first', () => {
  expect(textsFor(sound)).toEqual([]);
  const route = { ...sound.route, fromStation: undefined, toStation: undefined };
  const passengers = [newPassenger<typeof fullFare>('adult', undefined)];
  expect(textsFor({ ...sound, offer: undefined, passengers, route })).toEqual([
    'validationUnknownOffer',
    'validationDiscountIsMandatory',
    'validationStationFrom',
  ]);
});

const adult = newPassenger('adult', fullFare);
const child = newPassenger('child', fullFare);

test.each([
  ['an adult alone', [adult], true, ['validationAddChildPassengers', 'validationAddPassengers']],
  ['an adult alone, while passengers are being added', [adult], false, []],
  ['nobody, while passengers are being added', [], false, ['validationAddPassengers']],
  ['a family', [adult, child], true, []],
  [
    'too many children',
    [adult, ...Array(5).fill(child)],
    true,
    ['validationPersonLimit 4', 'validationPersonLimit 5'],
  ],
])('the family offer and %s', (_, passengers, requireMinimum, expected) => {
  const travel = { ...sound, offer: { ...offer, code: 4 }, passengers };
  const issues = validateTravel(travel, today, requireMinimum);
  expect(issues.map(({ text, parameters }) => [text, ...Object.values(parameters ?? {})].join(' '))).toEqual(
    expected,
  );
});

test.each<[string, now: typeof today, Partial<DomesticTravel>, string[]]>([
  ['before its sale', warsawTime(2025, 12, 31), {}, ['validationTooLateDeparture']],
  ['for a day after its last', today, { departure: warsawTime(2027, 1, 1) }, ['validationTooEarlyDeparture']],
  [
    'with a discount that it refuses',
    today,
    { offer: { ...offer, discounts: [2] } },
    ['validationInvalidSaleDiscount'],
  ],
])('an offer %s', (_, now, travel, expected) => {
  expect(textsFor({ ...sound, ...travel }, now)).toEqual(expected);
});

const period = { from: warsawTime(2026, 6, 1), to: warsawTime(2026, 6, 30) };

test.each<[string, Partial<typeof adult>, string[]]>([
  [
    'railway staff without their railway',
    { discount: { ...fullFare, type: 'employee' } },
    ['validationRailwayCompanyCode'],
  ],
  [
    'a discount that begins later',
    { discount: { ...fullFare, saleDates: [period] } },
    ['validationCantSellSaleDiscount'],
  ],
  ['a child, whose discount says how old it is', { discount: { ...fullFare, age: 'child' } }, []],
])('a passenger: %s', (_, passenger, expected) => {
  expect(textsFor({ ...sound, passengers: [{ ...adult, ...passenger }] })).toEqual(expected);
});

test.each([
  ['three and the full fare', [1010, 1020, 1030, 1040], []],
  ['four', [1020, 1030, 1040, 1050], ['validationTooManyDifferentDiscounts']],
  [
    'three and one not chosen',
    [1020, 1030, 1040, undefined],
    ['validationDiscountIsMandatory', 'validationTooManyDifferentDiscounts'],
  ],
])('different discounts: %s', (_, codes, expected) => {
  const passengers = codes.map((code) => newPassenger('adult', code ? { ...fullFare, code } : undefined));
  expect(textsFor({ ...sound, passengers })).toEqual(expected);
});

const city: Station = { ...bydgoszcz, type: 'metastation' };
const cityStation: Station = { ...torun, agglomerationCode: city.code.value };
const otherCityStation: Station = { ...gdansk, agglomerationCode: city.code.value };

test.each<[Travel['kind'], string, Station | undefined, Station | undefined, Station[], string[]]>([
  ['domestic', 'no destination', gdansk, undefined, [], ['validationStationTo']],
  ['domestic', 'a round trip', gdansk, gdansk, [], ['validationStationFromToEqual']],
  ['domestic', 'a start abroad', berlin, poznan, [], ['validationStationFromPolish']],
  ['domestic', 'a way through Berlin', gdansk, poznan, [torun, berlin], ['validationTransferStationPolish']],
  ['domestic', 'a stop at the start', gdansk, poznan, [torun, gdansk], ['validationTransferStationIsEnd']],
  ['domestic', 'a stop in the city', city, poznan, [cityStation], ['validationTransferStationIsEnd']],
  ['domestic', 'from one station of a city through another', cityStation, poznan, [otherCityStation], []],
  ['domestic', 'a stop twice in a row', gdansk, poznan, [torun, torun], ['validationTransferStationTwice']],
  ['domestic', 'a way back through a stop', gdansk, poznan, [torun, bydgoszcz, torun], []],
  [
    'international',
    'a stop at the destination',
    berlin,
    poznan,
    [poznan],
    ['validationTransferStationIsEnd'],
  ],
  ['international', 'a way abroad', gdansk, berlin, [], []],
  ['international', 'only Polish stations', gdansk, poznan, [], ['validationStationForeign']],
  ['international', 'only foreign stations', berlin, berlin, [], ['validationStationPolish']],
  [
    'international',
    'no stations',
    undefined,
    undefined,
    [],
    ['validationStationPolish', 'validationStationForeign'],
  ],
])('stations of a travel (%s): %s', (kind, _, fromStation, toStation, via, expected) => {
  const viaStations = via.map((station) => ({ station, stopMinutes: 10 }));
  const travel = { ...sound, kind, route: { ...sound.route, fromStation, toStation, viaStations } } as Travel;
  const issues = validateTravel(travel, today).filter(({ subject }) => subject === 'station');
  expect(issues.map(({ text }) => text)).toEqual(expected);
});

const childDiscount = { ...internationalDiscounts.child, childAgeCarerFrom: 0, childAgeCarerTo: 11 };
const onLap: Partial<InternationalPassenger> = {
  childCarer: 'withCarer',
  carer: 'other',
  carerTicketType: 'normal',
  carerTicketSeries: 'AB',
  carerTicketNumber: 12,
  sharedPlace: 'together',
};

test.each<[string, years: number, Partial<InternationalPassenger>, string[]]>([
  ['alone', 4, {}, ['validationCarerIsMandatory']],
  ['alone and old enough', 12, {}, []],
  ['alone without a discount', 4, { discount: undefined }, ['validationDiscountIsMandatory']],
  ['of unknown age', 12, { birthDate: undefined }, ['validationChildBirthDate']],
  [
    'born tomorrow',
    0,
    { ...onLap, birthDate: tomorrow },
    ['validationChildBirthDate', 'validationNoTicketNeeded'],
  ],
  ['with a carer not named', 8, { childCarer: 'withCarer' }, ['validationCarerIsMandatory']],
  [
    'with a carer whose ticket lacks its number',
    8,
    { ...onLap, carerTicketNumber: 0 },
    ['validationCarerIsMandatory'],
  ],
  [
    'with a carer who has another ticket',
    8,
    { ...onLap, carerTicketType: 'other', carerTicketNumber: 0 },
    [],
  ],
  ['on the lap of its carer', 5, onLap, ['validationNoTicketNeeded']],
  ['on the lap of its carer, but too old', 6, onLap, []],
])('a child on the way to Berlin, %s (%i)', (_, years, child, expected) => {
  const { departure } = sound;
  const passenger: InternationalPassenger = {
    ...newInternationalPassenger('child', childDiscount),
    birthDate: departure.toPlainDate().subtract({ years }),
    ...child,
  };
  const travel: InternationalTravel = {
    ...sound,
    kind: 'international',
    route: { ...sound.route, toStation: berlin },
    offer: internationalOffer(1),
    passengers: [passenger],
  };
  expect(textsFor(travel)).toEqual(expected);
});

test.each([
  ['Berlin', berlin, ['validationCarerIsMandatory']],
  ['Vienna', { ...berlin, code: { kind: 'eva', value: 8_103_000 } } as const, []],
])(
  'on the way to %s, also a child with an adult tells how it travels, or needn’t',
  (_, toStation, expected) => {
    const birthDate = sound.departure.toPlainDate().subtract({ years: 8 });
    const passengers = [
      newInternationalPassenger('adult', internationalDiscounts.adult),
      { ...newInternationalPassenger('child', childDiscount), birthDate },
    ];
    const route = { ...sound.route, toStation };
    const travel = {
      ...sound,
      kind: 'international',
      route,
      offer: internationalOffer(1),
      passengers,
    } as const;
    expect(textsFor(travel)).toEqual(expected);
  },
);

test.each([
  ['oneDirection', ['validationStationFrom']],
  ['anyRoute', []],
] as const)('a season ticket (%s) without stations, at full fare', (relation, expected) => {
  const [card] = withSeasonCard([]);
  if (!card) throw new Error('The season card is missing');
  const route = { ...sound.route, fromStation: undefined, toStation: undefined };
  expect(textsFor({ ...sound, kind: 'season', offer: { ...card, relation }, route })).toEqual(expected);
});

test.each([
  ['all trains', [], 'VXA', true],
  ['some trains, in small letters', ['vxa', 'VXB'], 'VXA', true],
  ['other trains', ['VXB'], 'VXA', false],
])('an offer for %s fits a connection or not', (_, trainsCategories, category, fits) => {
  const legs = exampleConnection.legs.map((leg) => ({ ...leg, category }));
  const travel = {
    ...sound,
    offer: { ...offer, trainsCategories },
    connection: { ...exampleConnection, legs },
  };
  expect(offerFits(travel, today)).toBe(fits);
});

test.each([
  [1, 'EN', false],
  [1, 'EC', true],
  [3, 'EN', true],
  [3, 'EC', false],
])('abroad, offer %i fits a train of category %s: %s', (code, category, fits) => {
  const travel: InternationalTravel = {
    ...sound,
    kind: 'international',
    offer: internationalOffer(code),
    passengers: [newInternationalPassenger('adult', internationalDiscounts.adult)],
    connection: { ...exampleConnection, legs: exampleConnection.legs.map((leg) => ({ ...leg, category })) },
  };
  expect(offerFits(travel, today)).toBe(fits);
});
