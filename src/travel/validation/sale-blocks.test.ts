import { expect, test } from 'vitest';
import { useConfiguration } from '#core/operator/remote-configuration';
import { loadRoomTexts, setLanguage } from '#core/texts/translations';
import { warsawTime } from '#core/time/warsaw-time';
import type { Connection } from '#records/connections/connection';
import { stationCode } from '#records/stations/station-code';
import { withConnection } from '#travel/change-travel';
import { exampleReservation, exampleTrain, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import type { Journey } from '#travel/journey';
import type { Travel } from '#travel/travel';
import { saleBlocks } from './sale-blocks';

await setLanguage('en');
await loadRoomTexts();

const travel = exampleTravel(gdansk, poznan);
const [there, back] = [exampleTrain(9, 12), exampleTrain(14, 17)];

function journeyOn(outbound: Connection, way: Connection): Journey {
  return {
    kind: 'return',
    outbound: withConnection(travel, outbound),
    returnTravel: withConnection(travel, way),
  };
}

test.each([
  ['5 minutes before the first train', 8, 55, []],
  ['4 minutes before the first train', 8, 56, ['09:00']],
  ['long after it', 13, 0, ['09:00']],
  ['4 minutes before the train back', 13, 56, ['09:00', '14:00']],
])('%s the trains that are too near are named', (_, hour, minute, times) => {
  const blocks = saleBlocks(journeyOn(there, back), warsawTime(2026, 5, 10, hour, minute));
  expect(blocks.map((text) => text.match(/\d\d:\d\d/)?.[0])).toEqual(times);
});

test('a seat for a season ticket has a time of its own until which it is sold', () => {
  const before = useConfiguration.getState();
  const configuration = { ...before.configuration, buyTicketTime: 5, buyReservationTime: 20 };
  useConfiguration.setState({ configuration });
  const blocked = [travel, exampleReservation(travel)].map((one) => {
    const journey = { kind: 'oneWay', outbound: withConnection(one, there) } as const;
    return saleBlocks(journey, warsawTime(2026, 5, 10, 8, 50));
  });
  useConfiguration.setState(before);
  expect(blocked).toEqual([[], [expect.stringContaining('20')]]);
});

test('on a replacement bus a season ticket is enough, and without one a ticket is sold', () => {
  const bus = { ...there, legs: there.legs.map((leg) => ({ ...leg, category: 'ZKA' })) };
  const textsFor = (outbound: Travel, wayBack: Connection) =>
    saleBlocks(
      {
        kind: 'return',
        outbound: withConnection(outbound, bus),
        returnTravel: withConnection(outbound, wayBack),
      },
      warsawTime(2026, 5, 10, 8),
    );
  expect(textsFor(exampleReservation(travel), bus)).toEqual([expect.stringContaining('no seats')]);
  expect(textsFor(exampleReservation(travel), back)).toEqual([]);
  expect(textsFor(travel, bus)).toEqual([]);
});

test.each([
  ['with places for it', [2, 24], true, false],
  ['without any', [2], true, true],
  ['without any, but it can stay at home', [2], false, false],
])('a bicycle and a train %s', (_, placeTypes, isExchange, isBlocked) => {
  const train = { ...there, legs: there.legs.map((leg) => ({ ...leg, placeTypes })) };
  const outbound: Travel = {
    ...withConnection(travel, train),
    additionalTickets: ['bike'],
    isExchange,
  };
  const blocks = saleBlocks({ kind: 'oneWay', outbound }, warsawTime(2026, 5, 10, 8));
  expect(blocks).toHaveLength(isBlocked ? 1 : 0);
});

test.each([
  ['its own station', 7, 7, true],
  ['another station', 7, 30, false],
  ['a station that isn’t known', 0, 0, false],
])('a journey that leads to %s', (_, from, to, isBlocked) => {
  const ends = { fromStation: stationCode('ibnr', from), toStation: stationCode('ibnr', to) };
  const leading = { ...there, legs: there.legs.map((leg) => ({ ...leg, ...ends })) };
  const blocks = saleBlocks(journeyOn(leading, leading), warsawTime(2026, 5, 10, 8));
  expect(blocks).toHaveLength(isBlocked ? 1 : 0);
});
