import { beforeEach, expect, test } from 'vitest';
import { queryClient } from '#core/queries';
import { requestsTo } from '#test-device';
import { gateway } from '#test-gateway';
import { withRoute } from '#travel/change-route';
import { exampleTariff } from '#travel/example-tariff';
import { berlin, exampleConnection, exampleTravel, gdansk, poznan } from '#travel/example-travel';
import { newInternationalPassenger } from '#travel/party/passenger';
import type { InternationalTravel } from '#travel/travel';
import { travelDefaults } from '#travel/travel-defaults';
import { insistOnPrice, linesOf } from './connection-prices';
import { type PriceCheck, priceKey, priceQuestion } from './price-check';
import { priceCheckRequest } from './price-request';

const travel = exampleTravel(gdansk, poznan);
const answer = (...ceny: object[]) => ({ bledy: [], ceny, kodKorelacji: '' });

beforeEach(() => queryClient.clear());

test.each([
  ['was left out', { body: answer() }, 2],
  ['could not be had', { status: 500 }, 2],
  ['is known', { body: answer({ cena: 59_00, klasa: 2, rodzajMiejscaKod: 1 }) }, 1],
  ['was refused', { body: { bledy: [{ kod: 7, typ: 0, opisy: [], drukuj: true }] } }, 1],
])(
  'for a chosen connection whose price %s the right number of questions is sent',
  async (_, first, questions) => {
    gateway.faults.add({ path: '*/Sprzedaz', times: 1, ...first }, { path: '*/Sprzedaz', body: answer() });
    const question = priceQuestion(priceCheckRequest(travel, exampleConnection, { optional: true }));
    await queryClient.prefetchQuery(question);
    await insistOnPrice(travel, exampleConnection);
    expect(requestsTo('/Sprzedaz')).toHaveLength(questions);
  },
);

const toBerlin = { ...travel.route, toStation: berlin };
const defaults = travelDefaults(await exampleTariff(), toBerlin);
const abroad = withRoute(travel, toBerlin, defaults) as InternationalTravel;

const seat = { cena: 59_00, klasa: 2, rodzajMiejscaKod: 1, elastycznosc: 1 };
const fare = (offer: number) => ({ placeKind: 1, travelClass: 2, offer, flexibility: 1 });

test.each([
  ['has its own prices', fare(2), [2]],
  ['has none for who has chosen one fare for both ways', fare(1), undefined],
])('when the price of both ways together can’t be had, the way back %s', async (_, priceLine, offers) => {
  gateway.faults.add(
    { path: '*/Sprzedaz', times: 1, body: answer({ ...seat, oferta: 2 }) },
    { path: '*/Sprzedaz', status: 500 },
  );
  await insistOnPrice({ ...abroad, priceLine }, exampleConnection, exampleConnection);
  const [[, price] = []] = queryClient.getQueriesData<PriceCheck>({ queryKey: [priceKey] });
  expect(price && linesOf(price).map(({ offer }) => offer)).toEqual(offers);
});

test('abroad a child that is too old for its carer’s seat is asked for with a seat of its own', async () => {
  const child = (years: number, sharedPlace: 'togetherIfPossible' | 'separate' = 'togetherIfPossible') => ({
    ...newInternationalPassenger('child', defaults.internationalDiscounts.child),
    birthDate: travel.departure.toPlainDate().subtract({ years }),
    sharedPlace,
  });
  gateway.faults.add({ path: '*/Sprzedaz', body: answer() });
  const askFor = async (...passengers: InternationalTravel['passengers']) => {
    await insistOnPrice({ ...abroad, passengers }, exampleConnection);
    return requestsTo('/Sprzedaz');
  };
  const [first] = await askFor(child(5), child(6));
  expect((await first?.json())?.podrozni).toMatchObject([{ wspolneMiejsce: 1 }, { wspolneMiejsce: 0 }]);
  // Whoever sends the same question shares the answer, and nobody else does.
  expect(await askFor(child(5), child(6, 'separate'))).toHaveLength(1);
  expect(await askFor(child(5, 'separate'), child(6))).toHaveLength(2);
});
