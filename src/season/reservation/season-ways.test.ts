import { expect, test } from 'vitest';
import { warsawTime } from '#core/time/warsaw-time';
import { exampleConnections } from '#records/connections/example-connections';
import { withSeasonCard } from '#records/offers/season-card';
import { exampleSeasonTicket } from '#tickets/season/example-season-ticket';
import { exampleTravel, gdansk, poznan } from '#travel/example-travel';
import type { ReturnJourney } from '#travel/journey';
import { seasonTrains, seasonWaysOf, withSeats } from './season-ways';

const terms = {
  tariff: { offers: [], discounts: [], internationalDiscounts: [], groupPresaleDays: 14 },
  railwayCompanies: [],
  now: warsawTime(2026, 3, 1),
};

const train = { nrPociagu: 3000, kategoriaPociagu: 'VXC', kilometry: 205 };
const toPoznan = { ...train, stacjaWyjazdu: 7, stacjaPrzyjazdu: 30 };
const toGdansk = { ...train, stacjaWyjazdu: 30, stacjaPrzyjazdu: 7 };

/** There in the morning, and back in the evening of the same day. */
function thereAndBack(back: object = {}, passengersBack = 1): ReturnJourney {
  const [morning, evening] = exampleConnections(
    ['08:00', '10:00', toPoznan],
    ['18:00', '20:00', { ...toGdansk, ...back }],
  );
  const [there, wayBack] = [exampleTravel(gdansk, poznan), exampleTravel(poznan, gdansk)];
  const [passenger] = wayBack.passengers;
  if (!passenger) throw new Error('Nobody travels');
  const passengers = Array(passengersBack).fill(passenger);
  return {
    kind: 'return',
    outbound: { ...there, connection: morning },
    returnTravel: { ...wayBack, passengers, connection: evening },
  };
}

const numbered = (biletNr: number, offer: object = {}, ticket: object = {}) =>
  exampleSeasonTicket(offer, { biletNr, ...ticket });
const oneWay = { typ: 0 };
const wayBack = { odcinki: [{ stacjaOdKod: 30, stacjaDoKod: 7, kilometry: 200, klasa: 2 }] };
const endsAtNoon = { waznoscBiletuDo: '2026-03-05 12:00:00' };
const beginsAtNoon = { waznoscBiletuOd: '2026-03-05 12:00:00' };
const [card] = withSeasonCard([]);
if (!card) throw new Error('The operator’s card is missing');
const cardHolder = { ...numbered(9, {}, { ofertaKod: 9999, odcinki: [] }), offer: card };

test.each<[string, ReturnJourney, readonly ReturnType<typeof exampleSeasonTicket>[], readonly string[]]>([
  ['one that holds both ways', thereAndBack(), [numbered(1)], ['1 1']],
  ['one that holds one way', thereAndBack(), [numbered(1, oneWay)], ['1 -']],
  ['one for each way', thereAndBack(), [numbered(1, oneWay), numbered(2, oneWay, wayBack)], ['1 2']],
  ['two for both ways', thereAndBack(), [numbered(1), numbered(2)], ['1 1', '2 2']],
  [
    'one for both ways and one for the way there',
    thereAndBack(),
    [numbered(1, oneWay), numbered(2)],
    ['2 2'],
  ],
  ['the operator’s card, by which seats are free', thereAndBack(), [numbered(1), cardHolder], ['9 9', '1 1']],
  [
    'one that isn’t good on the train back',
    thereAndBack({ kategoriaPociagu: 'VXA' }),
    [numbered(1)],
    ['1 -'],
  ],
  ['one that ends before the way back', thereAndBack(), [numbered(1, {}, endsAtNoon)], ['1 -']],
  ['one, and a friend on the way back', thereAndBack({}, 2), [numbered(1)], ['1 -']],
  ['one that only begins with the way back', thereAndBack(), [numbered(1, {}, beginsAtNoon)], ['- 1']],
  ['none for these stations', thereAndBack(), [numbered(1, oneWay, { odcinki: [] })], []],
])('there and back with %s', (_, journey, held, expected) => {
  const numberOf = (season: (typeof held)[number] | undefined) => season?.ticket.ticketNo ?? '-';
  const found = seasonWaysOf(journey, held, terms);
  expect(found.map(({ there, back }) => `${numberOf(there)} ${numberOf(back)}`)).toEqual(expected);
});

test('a seat takes the place of a ticket only where the season ticket holds', () => {
  const journey = thereAndBack({ kategoriaPociagu: 'VXA' });
  const [seasons] = seasonWaysOf(journey, [numbered(1)], terms);
  if (!seasons) throw new Error('The ticket is good on the way there');
  expect(seasonTrains(journey, seasons)).toEqual([journey.outbound.connection]);
  const { outbound, returnTravel } = withSeats(journey, seasons, terms) as ReturnJourney;
  expect(outbound).toMatchObject({
    kind: 'reservationOnly',
    seasonTicket: { ticketNo: 1 },
    connection: journey.outbound.connection,
  });
  expect(returnTravel).toBe(journey.returnTravel);
});
